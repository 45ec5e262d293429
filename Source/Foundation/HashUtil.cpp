#include "HashUtil.h"

#include "Exceptions.h"

#include <algorithm>

namespace OlvexApp::HashUtil {

void XORTransform(char16_t key, std::span<const char16_t> input, std::span<char16_t> output)
{
    if (input.size() != output.size())
        throw ArgumentException(QStringLiteral("Input and output must have the same length."));
    std::ranges::transform(input, output.begin(), [key](char16_t unit) { return char16_t(unit ^ key); });
}

std::int64_t XORHash64(std::span<const std::byte> bytes)
{
    std::uint32_t hash = 1;
    for (const std::byte byte : bytes) {
        hash ^= std::to_integer<std::uint32_t>(byte);
        hash ^= hash << 13;
        hash ^= std::uint32_t(std::int32_t(hash) >> 7);
        hash ^= hash << 17;
    }
    return std::int32_t(hash);
}

}
