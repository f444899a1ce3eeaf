// The file loader: queues loads by priority, runs a few at a time, spreads them over the content hosts, tries
// failed transfers again, and unpacks what is compressed or enciphered.
//
// Every step of a burst of loads is told by `LoaderEvent`s. A load that a handler asks for while it is
// answered still belongs to the burst.
#pragma once

#include <array>
#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "platform/net/Network.hpp"
#include "tovraToolKit/event/LoaderEvent.hpp"
#include "tovraToolKit/net/ILoader.hpp"
#include "tovraToolKit/net/VersionningDB.hpp"

namespace tovra {

class Loader : public ILoader {
public:
    static constexpr int MAXIMUM_RETRY_LOADING = 5;
    static constexpr std::size_t MAXIMUM_JOBS_PER_HOST = 6;

    // Hosts are prefixes of URLs, joined by "~". Without one, paths are those of the application's folder.
    explicit Loader(const std::string& hostList = "");

    bool LoadByte(const std::string& path, ByteHandler handler, LoadOptions options) override;
    bool LoadXML(const std::string& path, XmlHandler handler, LoadOptions options) override;
    bool LoadImage(const std::string& path, ImageHandler handler, LoadOptions options) override;
    bool LoadQmv(const std::string& path, MovieHandler handler, LoadOptions options,
                 std::shared_ptr<ApplicationDomain> domain) override;
    bool MassLoadFile(const LoaderFileGroup& files, GroupHandler handler, LoadOptions options) override;
    void CancelLoading(const std::string& path) override;
    void Stop() override;
    void Dispose() override;

    // Gives the database that knows the size of each file before it is loaded, and keeps which files were
    // loaded.
    void SetVersionning(std::shared_ptr<VersionningDB> versionning) { mVersionning = std::move(versionning); }
    // The first host.
    const std::string& BasePath() const { return mHosts.front(); }
    // Takes a new list of hosts, for the loads that start from now on.
    void SetBasePath(const std::string& hostList);
    // Whether a path names its place by itself, as "https://…" does.
    static bool IsAbsolutePath(std::string_view path);

    // New loads wait so many milliseconds before they queue up.
    int LoadDelay() const { return mLoadDelay; }
    void SetLoadDelay(int milliseconds) { mLoadDelay = milliseconds; }

    // In a web page, a file is loaded anew if the browser has another one in store than the database knows.
    bool PreventCacheAltering() const { return mPreventCacheAltering; }
    void SetPreventCacheAltering(bool isPreventing) { mPreventCacheAltering = isPreventing; }

    // How many bytes have come, and how many are expected, of the foreground loads that aren't answered yet.
    double BytesLoaded() const { return CountBytes().first; }
    double BytesTotal() const { return CountBytes().second; }
    // Logs how much is under way.
    void Dump() const;

private:
    static constexpr int NO_STATUS = 999;

    struct Job {
        std::string path;  // in lower case, but for file URLs
        ByteHandler handler;
        LoadOptions options;
        int httpStatus = NO_STATUS;
        int numberRetry = 0;
        double bytesLoaded = 0;
        double bytesTotal = 1;
        bool isCacheChecked = false;
        std::shared_ptr<platform::NetworkCall> call;
    };
    using JobPointer = std::shared_ptr<Job>;

    // A picture that has come and is being decoded. It still belongs to the burst, but takes no place from
    // others.
    struct Decoding {
        std::string path;  // in lower case
        ImageHandler handler;
    };
    using DecodingPointer = std::shared_ptr<Decoding>;

    bool LoadForGroup(const LoaderFileGroup::FileInfo& file, std::function<void(const LoadedFile&)> onLoaded,
                      LoadOptions options);
    // Makes a texture of a picture's file, and gives it to the handler.
    void Decode(const std::string& path, const FileContent& content, const ImageHandler& handler,
                bool keepsPixels);
    // Calls the handler, once. The picture is null if its loading was cancelled.
    void EndDecoding(const DecodingPointer& decoding, const Picture& picture);
    void Queue(const JobPointer& job);
    void EndDelay(const JobPointer& job);
    void SchedulePump();
    void Pump();
    void Start(const JobPointer& job);
    void StartRequest(const JobPointer& job, const std::string& url);
    void StartFile(const JobPointer& job, const std::string& url);
    std::string MakeUrl(const std::string& path) const;

    bool IsCacheAltered(Job& job, double total) const;
    void OnProgress(Job& job, double loaded, double total);
    std::pair<double, double> CountBytes() const;
    void TellStart(const Job& job);
    void OnFinished(const JobPointer& job, std::optional<platform::ByteArray> content,
                    const std::string& error);
    // Calls the job's handler, once, and makes room for the next job.
    void Answer(const JobPointer& job, const FileContent& content);
    FileContent Unpack(const Job& job, platform::ByteArray content) const;
    void OnError(const JobPointer& job, const std::string& error);
    void Release(const JobPointer& job);
    // Starts what waits for its turn, or tells that nothing is left.
    void GoOn();
    void DropAll();
    bool IsRunning(const JobPointer& job) const;
    bool IsIdle() const;
    static LoaderEvent MakeEvent(platform::EventType type, const Job& job);
    // Tells an event. What a listener throws is logged, and stops no load.
    void Tell(LoaderEvent event);
    void TellOf(platform::EventType type, const Job& job) { Tell(MakeEvent(type, job)); }

    std::vector<std::string> mHosts;
    int mLoadDelay = 0;
    bool mPreventCacheAltering = true;
    std::vector<JobPointer> mDelayed;
    std::shared_ptr<VersionningDB> mVersionning;
    std::array<std::deque<JobPointer>, 5> mQueues;  // the jobs that wait, by priority
    std::vector<JobPointer> mRunning;               // in the order in which they were started
    std::vector<DecodingPointer> mDecoding;
    bool mIsPumpScheduled = false;
};

}  // namespace tovra
