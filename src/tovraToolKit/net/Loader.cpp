/*
 * Turns every kind of load into a job for bytes: the other Load methods wrap their handlers and
 * end in LoadByte. A job moves from the delayed ones to a queue by priority, and from there to the
 * running ones, where Start reads a file or asks a host. OnFinished unpacks the content and Answer
 * hands it to the handler, or OnError queues a new job for another try. Pictures then wait in
 * mDecoding for a worker. The list that holds a job is its state: late callbacks look there, and
 * do nothing if the job is gone.
 */
#include "tovraToolKit/net/Loader.hpp"

#include <algorithm>
#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/split.hpp>
#include <tuple>

#include "platform/Runtime.hpp"
#include "platform/base/CallSafely.hpp"
#include "platform/base/TakeIf.hpp"
#include "platform/base/Text.hpp"
#include "platform/data/Zlib.hpp"
#include "platform/display/Canvas.hpp"
#include "platform/display/MovieClip.hpp"
#include "platform/display/TextureStore.hpp"
#include "platform/files/FileSystem.hpp"
#include "platform/loop/MainLoop.hpp"
#include "platform/loop/Workers.hpp"
#include "tovraToolKit/display/ApplicationDomain.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/math/MathUtil.hpp"
#include "tovraToolKit/math/RandomSeed.hpp"
#include "tovraToolKit/net/EHttpCode.hpp"
#include "tovraToolKit/net/Transformer.hpp"
#include "tovraToolKit/util/ClassName.hpp"
#include "tovraToolKit/util/StringUtil.hpp"
#include "tovraToolKit/util/ZephyrPlayerInfo.hpp"

namespace tovra {

using platform::UNOWNED;

namespace {

// A host that sends nothing for this long has failed.
constexpr std::chrono::seconds LONGEST_SILENCE(30);

// Letter case counts, so paths are lower-cased before they come here. A host that begins with
// neither makes Start read from files.
bool IsUrl(const std::string& path) { return path.starts_with("http://") || path.starts_with("https://"); }

constexpr std::string_view FILE_SCHEME = "file://";
bool IsFileUrl(const std::string& path) {
    // The colon must be at place 4, right after the four letters of the scheme. This also makes
    // sure that the path is long enough for substr.
    return path.find(":///") == 4 && platform::ToLower(path.substr(0, 4)) == "file";
}

// Without a question mark, find gives npos, and substr keeps the whole path.
std::string WithoutQuery(const std::string& path) { return path.substr(0, path.find('?')); }

std::string DescribeStatus(int status, const std::string& path) {
    // Null for a code that is not in the table; the text then has the number alone. With 404 it
    // begins "Status 404 Not Found for".
    const HttpCode* const code = EHttpCode::GetHttpCodeByCodeId(status);
    return "Status " + std::to_string(status) + (code ? " " + std::string(code->description) : "") + " for " +
           path;
}

// Makes an address that no browser has in its store.
std::string MakeFreshUrl(const std::string& url) {
    // An old query is replaced, not extended: a.png?v=3 becomes a.png? and a number from 0 to
    // 10000, both included.
    return WithoutQuery(url) + '?' + std::to_string(RandomSeed().IntegerInclusive(0, 10'000));
}

std::string Extension(const std::string& path) {
    // The query goes first, as it may have dots itself: a.xml?v=1.2 gives xml. Letter case is
    // kept.
    const std::string file = WithoutQuery(path);
    const auto dot = file.rfind('.');
    return dot == file.npos ? "" : file.substr(dot + 1);
}

// Overwrites both flags, whatever the caller had set: cebd sets both, cbd and ebd one each, and
// any other extension clears them.
void SetPacking(LoadOptions& options, std::string_view extension) {
    options.isCompressed = extension == "cebd" || extension == "cbd";
    options.isEncoded = extension == "cebd" || extension == "ebd";
}

bool IsMovie(const std::string& path) { return platform::ToLower(Extension(path)) == "qmv"; }

// The path of one of the two files that make a movie.
std::string PartOfMovie(std::string path, std::string_view extension) {
    // The path must have passed IsMovie, as the last three letters before the query are replaced
    // unseen. With png, ships/a.qmv?v=2 becomes ships/a.png?v=2: the end is at 11, so the letters
    // from 8 on are exchanged.
    const std::size_t end = WithoutQuery(path).size();
    const std::size_t length = std::string_view("qmv").size();
    return path.replace(end - length, length, extension);
}

template <class T>
bool IsIn(const std::vector<T>& list, const T& element) {
    // For shared pointers this compares the objects pointed to by identity, so two loads of the
    // same path remain two different jobs.
    return std::ranges::find(list, element) != list.end();
}

platform::TexturePointer ToTexture(platform::Pixels pixels, bool keepsPixels) {
    if (!keepsPixels) return platform::MakeTexture(std::move(pixels));
    return std::make_shared<const platform::Texture>(std::make_shared<platform::Canvas>(std::move(pixels)));
}

// Collects the files of a group, and answers once for all of them.
class GroupCollector {
public:
    // The count must be at least 1, since the answer is given when a file arrives. MassLoadFile
    // answers empty groups itself.
    GroupCollector(std::size_t fileCount, ILoader::GroupHandler handler)
        : mFilesLeft(fileCount), mHandler(std::move(handler)) {}

    void OnFileLoaded(std::uint32_t resourceId, const LoadedFile& file) {
        // Files that arrive after a failure are ignored, so that the handler is not called again.
        // Their loads still run to their end.
        if (mHasFailed) return;
        // A failed load hands on null, which leaves all four members empty. If the second of three
        // files fails, the group is answered with null right then.
        if (!file.bytes && !file.document && !file.picture && !file.movie) {
            mHasFailed = true;
            return mHandler(nullptr);
        }
        // If two files share a resource id, the first one stays. Both are counted, though, so the
        // group still gets its answer.
        mContents->emplace(resourceId, file);
        if (--mFilesLeft == 0) mHandler(mContents);
    }

private:
    // Shared, because the handler may keep the contents longer than this collector lives.
    std::shared_ptr<std::map<std::uint32_t, LoadedFile>> mContents =
        std::make_shared<std::map<std::uint32_t, LoadedFile>>();
    std::size_t mFilesLeft;
    bool mHasFailed = false;
    ILoader::GroupHandler mHandler;
};

}  // namespace

// Splitting an empty list still gives one empty host, so mHosts is never empty and MakeUrl can
// divide by its size. With an empty host, relative paths are read from files.
Loader::Loader(const std::string& hostList) { boost::split(mHosts, hostList, boost::is_any_of("~")); }

void Loader::SetBasePath(const std::string& hostList) {
    Log::Report("Loader/BasePath",
                "It is not recommended to change the BasePath of the Loader. Are you sure you know what you "
                "are doing?",
                Log::WARNING);
    // Jobs that wait in a queue get the new hosts, as their address is made in Start. Those that
    // run keep their old one.
    boost::split(mHosts, hostList, boost::is_any_of("~"));
}

bool Loader::IsAbsolutePath(std::string_view path) {
    const std::string scheme = platform::ToLower(path.substr(0, path.find("://")));
    return scheme.size() < path.size() &&
           (scheme == "http" || scheme == "ftp" || scheme == "https" || scheme == "file");
}

bool Loader::LoadByte(const std::string& path, ByteHandler handler, LoadOptions options) {
    // The other Load methods pass a null handler on to here, so that a refusal is reported in one
    // place.
    if (path.empty() || !handler) {
        Log::Report("Loader/LoadFile",
                    "Missing mandatory arguments: aPath:" + path +
                        ", aHandlerFct:" + (handler ? OwnerName(handler) : "null"),
                    Log::ERROR);
        return false;
    }
    const auto job = std::make_shared<Job>();
    // Files under an absolute path keep their letter case: folders of this device may have capitals.
    job->path = IsFileUrl(path) ? path : platform::ToLower(path);
    job->handler = std::move(handler);
    job->options = options;
    // This doesn't start the load: Pump does so in a later call from the main loop. Listeners of
    // START_LOADING may run before this returns, however.
    Queue(job);
    return true;
}

bool Loader::LoadXML(const std::string& path, XmlHandler handler, LoadOptions options) {
    SetPacking(options, Extension(path));
    // Checked before the handler is wrapped, because the wrapper is never empty and LoadByte would
    // accept it.
    if (!handler) return LoadByte(path, nullptr, options);
    const auto onLoaded = [handler](const FileContent& content) {
        if (!content) return handler(nullptr);
        const auto document = std::make_shared<pugi::xml_document>();
        // Parses a copy of the bytes, so the document doesn't depend on the content afterwards.
        // Text without a root element counts as an error too.
        const auto result = document->load_buffer(content->data(), content->size());
        if (result) return handler(document);
        Log::Report("Loader::OnURLLoaderComplete", std::string("error: ") + result.description(),
                    Log::CRITICAL);
        handler(nullptr);
    };
    return LoadByte(path, {UNOWNED, onLoaded}, options);
}

bool Loader::LoadImage(const std::string& path, ImageHandler handler, LoadOptions options) {
    if (!handler) return LoadByte(path, nullptr, options);
    const auto onLoaded = [=, this](const FileContent& content) {
        if (!content) return handler(nullptr);
        Decode(path, content, handler, options.keepsPixels);
    };
    return LoadByte(path, {this, onLoaded}, options);
}

void Loader::Decode(const std::string& path, const FileContent& content, const ImageHandler& handler,
                    bool keepsPixels) {
    const auto decoding = std::make_shared<Decoding>(Decoding{platform::ToLower(path), handler});
    // Added while the job for the bytes is still among the running ones, as Answer releases that
    // after its handler. So the loader is not idle in between, and STOP_LOADING doesn't come too
    // early.
    mDecoding.push_back(decoding);
    // A picture from another address, such as a friend's face, has colours that are not multiplied by their
    // opacity yet.
    const auto decode = [content, isForeign = IsUrl(decoding->path)] {
        // Runs on a worker, so it captures nothing of the loader: its share of the content keeps
        // the bytes alive even if the load is cancelled.
        platform::Pixels pixels = platform::DecodePicture(*content);
        if (pixels && isForeign) platform::MultiplyByOpacity(*pixels);
        return pixels;
    };
    const auto onDecoded = [=, this](platform::Pixels pixels) {
        if (!IsIn(mDecoding, decoding)) return;  // the load was cancelled meanwhile
        // Bytes that arrive but are not a picture are answered with null, without another try:
        // only OnError queues a job again.
        if (!pixels) Log::Report("Loader::OnDisplayLoaderComplete", "Not a picture: " + path, Log::ERROR);
        if (pixels && mVersionning) mVersionning->SetPathLoaded(path);
        EndDecoding(decoding, pixels ? ToTexture(std::move(pixels), keepsPixels) : nullptr);
    };
    platform::Runtime::Current().workers.Run(decode, {this, onDecoded});
}

void Loader::EndDecoding(const DecodingPointer& decoding, const Picture& picture) {
    // The handler is taken out first, as it may cancel its own path.
    const ImageHandler handler = std::exchange(decoding->handler, nullptr);
    platform::CallSafely("Loader", [&] { handler(picture); });
    // Erased after the handler has run, so that what it loads belongs to the same burst. If the
    // handler stopped the loader, nothing is found here, and STOP_LOADING is not told twice.
    if (std::erase(mDecoding, decoding) > 0) GoOn();
}

bool Loader::LoadQmv(const std::string& path, MovieHandler handler, LoadOptions options,
                     std::shared_ptr<ApplicationDomain> domain) {
    if (path.empty() || !handler) return LoadByte(path, nullptr, options);
    // Anything but a .qmv is loaded as a single picture and wrapped in an Image.
    if (!IsMovie(path)) {
        SetPacking(options, Extension(path));
        const auto onPicture = [handler](const Picture& picture) {
            handler(picture ? platform::Make<platform::Image>(picture) : nullptr);
        };
        return LoadImage(path, {UNOWNED, onPicture}, options);
    }
    // Without a domain the movie gets one of its own, which the handlers below keep alive until
    // the movie is defined.
    if (!domain) domain = platform::Make<ApplicationDomain>();
    // The two files load one after the other: ships/a.qmv asks for ships/a.png, and for
    // ships/a.xml only once the picture is there. If the picture fails, the answer is null and the
    // description is never asked for.
    const auto onPage = [=, this](const Picture& page) {
        if (!page) return handler(nullptr);
        const auto onDescription = [=](const XmlDocument& description) {
            const std::string name = platform::ToLower(WithoutQuery(path));
            const Movie movie = description ? domain->Define(name, page, *description) : nullptr;
            if (description && !movie)
                Log::Report("Loader::OnDisplayLoaderComplete", "Not a movie: " + path, Log::ERROR);
            handler(movie);
        };
        // Called from within the picture's handler, while its decoding is still listed. The loader
        // is thus not idle, and no second START_LOADING is told.
        LoadXML(PartOfMovie(path, "xml"), {UNOWNED, onDescription}, options);
    };
    return LoadImage(PartOfMovie(path, "png"), {this, onPage}, options);
}

bool Loader::MassLoadFile(const LoaderFileGroup& files, GroupHandler handler, LoadOptions options) {
    if (files.Files().empty()) {
        // Answers from the main loop, not within this call, as with groups that have files.
        platform::Runtime::Current().loop.CallLater(
            0, {this, [handler] { handler(std::make_shared<std::map<std::uint32_t, LoadedFile>>()); }});
        return true;
    }
    // Shared by the handlers of all files, so it lives as long as one of them may still answer.
    const auto collector = std::make_shared<GroupCollector>(files.Files().size(), std::move(handler));
    for (const auto& file : files.Files()) {
        // The options are this method's own copy, so each file can carry its own id into the
        // loader's events.
        options.resourceId = static_cast<std::int32_t>(file.resourceId);
        const auto onLoaded = [collector, id = file.resourceId](const LoadedFile& loaded) {
            collector->OnFileLoaded(id, loaded);
        };
        // The group must answer even if a file has no path.
        if (!LoadForGroup(file, onLoaded, options))
            platform::Runtime::Current().loop.CallLater(0, {this, [onLoaded] { onLoaded({}); }});
    }
    return true;
}

bool Loader::LoadForGroup(const LoaderFileGroup::FileInfo& file,
                          std::function<void(const LoadedFile&)> onLoaded, LoadOptions options) {
    // Each of these fills one member, and with null on failure, which is how the collector knows a
    // failed file.
    const auto onBytes = [onLoaded](const FileContent& bytes) { onLoaded({.bytes = bytes}); };
    const auto onXml = [onLoaded](const XmlDocument& document) { onLoaded({.document = document}); };
    const auto onImage = [onLoaded](const Picture& picture) { onLoaded({.picture = picture}); };
    const auto onMovie = [onLoaded](const Movie& movie) { onLoaded({.movie = movie}); };
    switch (file.type) {
        case EFileType::XML:
            return LoadXML(file.path, {UNOWNED, onXml}, options);
        case EFileType::IMG:
            return LoadImage(file.path, {UNOWNED, onImage}, options);
        case EFileType::QMV:
            // With no domain given, each movie of a group gets its own.
            return LoadQmv(file.path, {UNOWNED, onMovie}, options, nullptr);
        default:
            return LoadByte(file.path, {UNOWNED, onBytes}, options);
    }
}

void Loader::Queue(const JobPointer& job) {
    const auto* const info = mVersionning ? mVersionning->GetFileInfo(job->path) : nullptr;
    // Until the host names a size, the size in the version list stands in for it, or 1 if there is
    // none.
    job->bytesTotal = info ? std::max(info->size, 1) : 1;
    // Must be asked before the job is listed, since the loader is not idle afterwards. The job
    // enters mDelayed even without a delay, because EndDelay accepts only jobs that it finds
    // there.
    const bool isBurstStart = IsIdle();
    mDelayed.push_back(job);
    if (mLoadDelay > 0)
        platform::Runtime::Current().loop.CallLater(mLoadDelay, {this, [this, job] { EndDelay(job); }});
    else
        EndDelay(job);
    // Told last, as a listener may load files itself: these belong to the same burst.
    if (isBurstStart) TellOf(LoaderEvent::START_LOADING, *job);
}

void Loader::EndDelay(const JobPointer& job) {
    if (std::erase(mDelayed, job) == 0) return;  // it was cancelled meanwhile
    mQueues[static_cast<std::size_t>(job->options.priority)].push_back(job);
    SchedulePump();
}

void Loader::SchedulePump() {
    // Many loads in one frame share a single call of Pump.
    if (std::exchange(mIsPumpScheduled, true)) return;
    platform::Runtime::Current().loop.CallLater(0, {this, &Loader::Pump});
}

void Loader::Pump() {
    // Cleared first, so that a load queued by a listener during this run can schedule the next
    // one.
    mIsPumpScheduled = false;
    for (auto& queue : mQueues) {
        // The limit is for all hosts together: with three hosts, three times as many jobs may run
        // as with one, however they are spread. Lower priorities start only when the higher queues
        // are empty.
        while (!queue.empty() && mRunning.size() < MAXIMUM_JOBS_PER_HOST * mHosts.size()) {
            const JobPointer job = queue.front();
            queue.pop_front();
            // The job is listed as running before it starts, as Start may tell listeners, who may
            // cancel it or stop the loader.
            mRunning.push_back(job);
            Start(job);
        }
    }
}

std::string Loader::MakeUrl(const std::string& path) const {
    if (IsUrl(path) || IsFileUrl(path)) return path;
    // The hash is of the plain path, so a file stays with its host when its version changes. The
    // cast keeps the remainder from being negative: -1 would become 4294967295, which with 4 hosts
    // picks host 3.
    return mHosts[static_cast<std::uint32_t>(StringUtil::hashCode(path)) % mHosts.size()] +
           (mVersionning ? mVersionning->GetVersionnedPath(path) : path);
}

void Loader::Start(const JobPointer& job) {
    const std::string url = MakeUrl(job->path);
    // Files tell START only once their content is there, requests as soon as they are sent.
    if (!IsUrl(url)) return StartFile(job, url);
    StartRequest(job, url);
    TellStart(*job);
}

void Loader::TellStart(const Job& job) {
    LoaderEvent event = MakeEvent(LoaderEvent::START, job);
    // This is the path of the job, without host or version.
    event.url = job.path;
    Tell(event);
}

void Loader::StartFile(const JobPointer& job, const std::string& url) {
    const auto& files = platform::Runtime::Current().files;
    std::pair place(platform::Folder::APPLICATION, WithoutQuery(url));
    // An absolute path outside of the game's folders is never read.
    if (IsFileUrl(url))
        place = files.FindPlace(place.second.substr(FILE_SCHEME.size())).value_or(std::pair(place.first, ""));
    files.ReadLater(place.first, place.second,
                    {this, [this, job](std::optional<platform::ByteArray> content) {
                         // Asked again before each step, because a listener of START may cancel
                         // the job.
                         if (content && IsRunning(job)) TellStart(*job);
                         if (content && IsRunning(job))
                             OnProgress(*job, static_cast<double>(content->size()), 0);
                         OnFinished(job, std::move(content), "There is no such file: " + job->path);
                     }});
}

void Loader::StartRequest(const JobPointer& job, const std::string& url) {
    job->call = platform::Runtime::Current().network.Send(
        {.url = url, .timeout = LONGEST_SILENCE},
        {.onComplete = {this,
                        [this, job](const platform::HttpResponse& response) {
                            // A status of 0 leaves the job's earlier status in place, and OnError
                            // decides by that one.
                            if (response.status != 0) job->httpStatus = response.status;
                            // The text of an error page is not the file.
                            const bool isContent = response.status >= 200 && response.status < 400;
                            OnFinished(job, isContent ? std::optional(response.body) : std::nullopt,
                                       response.error.empty() ? DescribeStatus(response.status, job->path)
                                                              : response.error);
                        }},
         .onProgress = {this, [this, job, url](std::uint64_t received, std::uint64_t total) {
                            if (IsCacheAltered(*job, static_cast<double>(total))) {
                                // Cancelled before StartRequest puts the new call in its place, as
                                // the old one could not be reached afterwards.
                                job->call->Cancel();
                                return StartRequest(job, MakeFreshUrl(url));
                            }
                            OnProgress(*job, static_cast<double>(received), static_cast<double>(total));
                        }}});
}

bool Loader::IsCacheAltered(Job& job, double total) const {
    const bool isKnown = total > 0;
    // The exchange stands last, so the check is used up only when a total is known, and then
    // happens once for this job. The repeated request is therefore not stopped again, even if its
    // size differs too.
    if (!mPreventCacheAltering || !ZephyrPlayerInfo::isEmbeded || !isKnown ||
        std::exchange(job.isCacheChecked, true))
        return false;
    const auto* const info = mVersionning ? mVersionning->GetFileInfo(job.path) : nullptr;
    // If the version list says 500 bytes and the host announces 480, the file is asked for anew.
    if (!info || total == info->size) return false;
    Log::Report("Loader::OnProgressPreventCacheAltering",
                "Cache was altered! We are reloading this file:" + job.path, Log::INFO);
    return true;
}

void Loader::OnProgress(Job& job, double loaded, double total) {
    job.bytesLoaded = loaded;
    // Without a total from the host, the estimate grows with what has arrived: 600 bytes loaded of
    // an expected 500 make the total 600, so that the share never passes 1.
    job.bytesTotal = total > 0 ? total : std::max(job.bytesTotal, loaded);
    if (!HasEventListener(LoaderEvent::PROGRESS)) return;
    // The event carries the id of the job that is last in line: the end of the lowest queue in
    // use, or else the latest running one. Its byte counts are the sums for the foreground.
    const Job* last = mRunning.empty() ? &job : mRunning.back().get();
    for (const auto& queue : mQueues)
        if (!queue.empty()) last = queue.back().get();
    LoaderEvent event = MakeEvent(LoaderEvent::PROGRESS, *last);
    std::tie(event.bytesLoaded, event.bytesTotal) = CountBytes();
    Tell(event);
}

std::pair<double, double> Loader::CountBytes() const {
    // The total starts at 1, so that nobody divides by zero. A single job with 99 of 99 bytes thus
    // shows 99 of 100. Finished jobs drop out of both sums.
    std::pair<double, double> bytes(0, 1);
    const auto add = [&](const JobPointer& job) {
        if (!job->options.isForeground) return;
        bytes.first += job->bytesLoaded;
        bytes.second += job->bytesTotal;
    };
    std::ranges::for_each(mRunning, add);
    for (const auto& queue : mQueues) std::ranges::for_each(queue, add);
    return bytes;
}

void Loader::Dump() const {
    std::size_t queued = 0;
    for (const auto& queue : mQueues) queued += queue.size();
    const auto [loaded, total] = CountBytes();
    Log::Report("Loader.Dump",
                "\nLoader Dump:\n------------\nLoading Worker: " + std::to_string(mRunning.size()) +
                    "\nQueued Worker:  " + std::to_string(queued) + "\nPercent Loaded:  " +
                    platform::NumberToText(MathUtil::ToPrecision(loaded / total * 100, 2)) +
                    "%\n------------\n",
                Log::INFO);
}

bool Loader::IsRunning(const JobPointer& job) const { return IsIn(mRunning, job); }

void Loader::OnFinished(const JobPointer& job, std::optional<platform::ByteArray> content,
                        const std::string& error) {
    if (!IsRunning(job)) return;  // the load was cancelled meanwhile
    if (!content) return OnError(job, error);
    // Told only when a repeated load has succeeded; RETRY announces the try itself.
    if (job->numberRetry > 0) TellOf(LoaderEvent::FILE_WAS_RETRY, *job);
    FileContent unpacked;
    platform::CallSafely("Loader", [&] { unpacked = Unpack(*job, std::move(*content)); });
    Answer(job, unpacked);
}

void Loader::Answer(const JobPointer& job, const FileContent& content) {
    // The handler is taken out first, as it may cancel its own path.
    const ByteHandler handler = std::exchange(job->handler, nullptr);
    // The job is still listed while its handler runs. Loads that the handler starts find the
    // loader busy, so one burst has one START_LOADING and one STOP_LOADING.
    platform::CallSafely("Loader", [&] { handler(content); });
    Release(job);
}

FileContent Loader::Unpack(const Job& job, platform::ByteArray content) const {
    const auto [isCompressed, isEncoded] = std::pair(job.options.isCompressed, job.options.isEncoded);
    // An empty result means that unpacking failed. Content without either flag is passed through
    // and can't fail here.
    auto unpacked = isCompressed && isEncoded ? Transformer::UncompressAndDecrypt(content)
                    : isCompressed            ? platform::Inflate(content)
                    : isEncoded               ? Transformer::Decrypt(content)
                                              : std::optional(std::move(content));
    if (unpacked) return std::make_shared<const platform::ByteArray>(std::move(*unpacked));
    Log::Report("Loader.OnURLStreamComplete", "Cant decrypt file: " + job.path, Log::ERROR);
    return nullptr;
}

void Loader::OnError(const JobPointer& job, const std::string& error) {
    // The first try is not counted, so a file is asked for at most MAXIMUM_RETRY_LOADING + 1
    // times.
    if (job->numberRetry < MAXIMUM_RETRY_LOADING && EHttpCode::IsNeedToReload(job->httpStatus)) {
        ++job->numberRetry;
        // The new job is queued before the old one is released, or the loader could look idle and
        // tell STOP_LOADING in between. It takes the handler along, waits out the load delay again
        // and joins the end of its queue.
        Queue(std::make_shared<Job>(Job{.path = job->path,
                                        .handler = job->handler,
                                        .options = job->options,
                                        .numberRetry = job->numberRetry}));
        Release(job);
        // Tells of the old job, which still has the status that made it fail.
        TellOf(LoaderEvent::RETRY, *job);
        return;
    }
    Log::Report("Loader::OnIOError", error, Log::ERROR);
    // The handler learns of the failure before the listeners do. If this was the last job,
    // STOP_LOADING even comes before LOADING_ERROR.
    Answer(job, nullptr);
    TellOf(LoaderEvent::LOADING_ERROR, *job);
}

void Loader::Release(const JobPointer& job) {
    // Nothing is erased if the handler has cancelled the job or stopped the loader; going on was
    // then seen to already.
    if (std::erase(mRunning, job) > 0) GoOn();
}

void Loader::GoOn() {
    if (IsIdle())
        Tell(LoaderEvent(LoaderEvent::STOP_LOADING));
    else
        SchedulePump();
}

bool Loader::IsIdle() const {
    return mRunning.empty() && mDecoding.empty() && mDelayed.empty() &&
           std::ranges::all_of(mQueues, [](const auto& queue) { return queue.empty(); });
}

void Loader::CancelLoading(const std::string& path) {
    const auto keepAlive = shared_from_this();  // a handler may drop the loader
    if (IsMovie(path)) {
        // Whichever part is loading is answered with null, and that null reaches the handler of
        // the movie.
        CancelLoading(PartOfMovie(path, "png"));
        return CancelLoading(PartOfMovie(path, "xml"));
    }
    const std::string wanted = platform::ToLower(path);
    const auto isWanted = [&](const JobPointer& job) { return platform::ToLower(job->path) == wanted; };
    // Those that are delayed end like those that run.
    std::ranges::move(platform::TakeIf(mDelayed, isWanted), std::back_inserter(mRunning));
    // A copy, because Answer runs handlers that may change mRunning during the loop.
    std::vector<JobPointer> cancelled;
    std::ranges::copy_if(mRunning, std::back_inserter(cancelled), isWanted);
    for (const JobPointer& job : cancelled) {
        if (!IsRunning(job)) continue;  // a handler may have stopped all jobs
        // Jobs that are delayed or read from a file have no call. When such a file arrives later,
        // OnFinished no longer finds the job and drops the content.
        if (job->call) job->call->Cancel();
        Answer(job, nullptr);
    }
    for (const DecodingPointer& decoding : std::vector(mDecoding))
        if (decoding->path == wanted && IsIn(mDecoding, decoding)) EndDecoding(decoding, nullptr);
}

void Loader::Stop() {
    const auto keepAlive = shared_from_this();  // the loader may be dropped with a handler
    if (IsIdle()) return;
    Log::Report(
        "Loader::Stop",
        "Manual Stop of the Loader. Active download will be interupted and pending download cancelled.",
        Log::INFO);
    DropAll();
    // Told directly, as DropAll empties the lists without Release. Listeners stay, unlike in
    // Dispose.
    Tell(LoaderEvent(LoaderEvent::STOP_LOADING));
}

void Loader::DropAll() {
    // The queues are emptied first, as a handler may load files when it is destroyed.
    const auto delayed = std::exchange(mDelayed, {});
    const auto queued = std::exchange(mQueues, {});
    const auto decoding = std::exchange(mDecoding, {});
    // Emptied before the calls are cancelled, so that a callback that still comes finds its job no
    // longer running.
    const auto running = std::exchange(mRunning, {});
    for (const JobPointer& job : running)
        if (job->call) job->call->Cancel();
}

void Loader::Dispose() {
    // Null if no shared pointer holds the loader any more, where shared_from_this would throw.
    const auto keepAlive = weak_from_this().lock();
    // Listeners go first, so no one is told of the loads that are dropped.
    RemoveEventListeners();
    DropAll();
}

void Loader::Tell(LoaderEvent event) {
    platform::CallSafely("Loader", [&] { DispatchEvent(event); });
}

LoaderEvent Loader::MakeEvent(platform::EventType type, const Job& job) {
    // The address and byte counts are left to TellStart and OnProgress, which add them.
    LoaderEvent event(type);
    event.resourceId = job.options.resourceId;
    event.httpStatus = job.httpStatus;
    event.numberRetry = job.numberRetry;
    return event;
}

}  // namespace tovra
