#pragma once

#include <functional>
#include <memory>
#include <string>

namespace Keel
{

/**
 * A file that gets its name only when it is complete. Until then it lies beside its place, with ".part" behind the
 * name, which also keeps the name from everybody else who makes files this way. Paths are UTF-8.
 */
class UnfinishedFile
{
public:
    enum class Writing
    {
        TakesLong,
        TakesAnInstant
    };

    /** Asks for one name after the other (attempt 0, 1, 2 ...) until one is free. Null when no file can be made
     *  there; the last error tells why. */
    static std::unique_ptr<UnfinishedFile> create(const std::function<std::string(int attempt)>& name,
                                                  Writing writing = Writing::TakesLong);
    /** Hears where each file is written that takes long. What a killed program leaves there, nobody else can know of. */
    static void tellOfEach(void (*listener)(const std::string& temporaryPath));
    /** Removes a file that wasn't finished. */
    ~UnfinishedFile();
    UnfinishedFile(const UnfinishedFile&) = delete;
    UnfinishedFile& operator=(const UnfinishedFile&) = delete;

    /** Where to write. */
    std::string temporaryPath() const { return finalPath + suffix; }
    const std::string& path() const { return finalPath; }

    /** Gives the file its name. Nothing is ever replaced: false when the name was taken meanwhile. */
    bool finish();

private:
    static constexpr const char* suffix = ".part";
    explicit UnfinishedFile(std::string path) : finalPath(std::move(path)) {}

    const std::string finalPath;
    bool finished = false;
};

} // namespace Keel
