#pragma once

#include <boost/describe/class.hpp>

#include <QString>

#include <optional>
#include <vector>

namespace OlvexApp {

/// Which manifest is the current one.
struct BundleManifestNameDto
{
    QString ManifestFileName;
};
BOOST_DESCRIBE_STRUCT(BundleManifestNameDto, (), (ManifestFileName))

/// One file with sounds or other data, which clients keep until its hash changes.
struct BundleManifestEntry
{
    QString BundleName;
    /// The first half of the contents' SHA-256, as 32 hex digits.
    QString Hash;
    std::int64_t SizeBytes = 0;

    QString FileName() const { return BundleName + u'_' + Hash; }
};
BOOST_DESCRIBE_STRUCT(BundleManifestEntry, (), (BundleName, Hash, SizeBytes))

struct BundleManifest
{
    /// None in a file that is no manifest.
    std::optional<std::vector<BundleManifestEntry>> Bundles;
};
BOOST_DESCRIBE_STRUCT(BundleManifest, (), (Bundles))

}
