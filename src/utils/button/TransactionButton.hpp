// Buttons for purchases that show what is to be paid.
#pragma once

#include "driftpeak/core/inventory/ItemKinds.hpp"
#include "utils/button/AnimatedButton.hpp"

namespace utils {

// At its foot, for buttons of 244 by 66.
class TransactionButton : public AnimatedButton {
public:
    using AnimatedButton::AnimatedButton;

    void SetCost(std::int32_t amount, driftpeak::core::CurrencyTypes currency);

protected:
    void OnCreated() override;
    // Of a price of this height.
    virtual double CostY(double height) const { return GlintButton().Height() - height - 10; }

private:
    std::shared_ptr<platform::MovieClip> mIcon;
    std::shared_ptr<platform::TextField> mCost;
};

// In its middle, for buttons of 240 by 84.
class MediumTransactionButton : public TransactionButton {
public:
    using TransactionButton::TransactionButton;

protected:
    platform::Point AnimationOffset() const override { return {-20, -45}; }
    double CostY(double height) const override { return (GlintButton().Height() - height) / 2; }
};

// Below a text that tells what is done, for buttons of 244 by 124.
class ExtendedTransactionButton : public TransactionButton {
public:
    using TransactionButton::TransactionButton;

    // By its key in the section "shop".
    void SetText(std::string_view key);

protected:
    void OnCreated() override;
    platform::Point AnimationOffset() const override { return {-18, -24}; }

private:
    std::shared_ptr<platform::TextField> mText;
};

// With the price as the store of applications writes it, for buttons of 240 by 84.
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
