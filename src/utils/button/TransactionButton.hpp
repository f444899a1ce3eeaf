// Buttons for purchases that show what is to be paid.
#pragma once

#include "driftpeak/core/inventory/ItemKinds.hpp"
#include "utils/button/AnimatedButton.hpp"

namespace utils {

// Shows the price at the button's foot. For buttons of 244 by 66 points.
class TransactionButton : public AnimatedButton {
public:
    using AnimatedButton::AnimatedButton;

    void SetCost(std::int32_t amount, driftpeak::core::CurrencyTypes currency);

protected:
    void OnCreated() override;
    // Where a price of this height begins, from the button's top.
    virtual double CostY(double height) const { return GlintButton().Height() - height - 10; }

private:
    std::shared_ptr<platform::MovieClip> mIcon;
    std::shared_ptr<platform::TextField> mCost;
};

// Shows the price in the button's middle. For buttons of 240 by 84 points.
class MediumTransactionButton : public TransactionButton {
public:
    using TransactionButton::TransactionButton;

protected:
    platform::Point AnimationOffset() const override { return {-20, -45}; }
    double CostY(double height) const override { return (GlintButton().Height() - height) / 2; }
};

// Shows the price below a text that tells what is done. For buttons of 244 by 124 points.
class ExtendedTransactionButton : public TransactionButton {
public:
    using TransactionButton::TransactionButton;

    // Takes the key of a text in the section "shop".
    void SetText(std::string_view key);

protected:
    void OnCreated() override;
    platform::Point AnimationOffset() const override { return {-18, -24}; }

private:
    std::shared_ptr<platform::TextField> mText;
};

// Shows the price as the store of applications writes it. For buttons of 240 by 84 points.
class AppStoreTransactionButton : public AnimatedButton {
public:
    using AnimatedButton::AnimatedButton;

    void SetCost(std::string price) { mPrice->SetText(std::move(price)); }

protected:
    void OnCreated() override;
    platform::Point AnimationOffset() const override { return {-20, -45}; }

private:
    std::shared_ptr<platform::TextField> mPrice;
};

}  // namespace utils
