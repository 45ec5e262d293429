#pragma once

#include <QStringView>

#include <bit>
#include <cstddef>
#include <cstdint>
#include <span>
#include <type_traits>

/// Hashes that name things by their content. They are kept in files and sent to the server: their values must
/// never change.
namespace OlvexApp::HashUtil {

namespace Detail {

template <class Hash>
constexpr Hash Fnv1a(std::span<const std::byte> bytes, Hash hash, Hash prime)
{
    for (const std::byte byte : bytes) hash = (hash ^ std::to_integer<Hash>(byte)) * prime;
    return hash;
}

}

/// FNV-1a over the bytes of an array of plain values.
template <class T, std::size_t N>
std::uint32_t Fnv32(std::span<T, N> values)
{
    static_assert(std::is_trivially_copyable_v<T> && std::endian::native == std::endian::little);
    return Detail::Fnv1a<std::uint32_t>(std::as_bytes(values), 0x811C9DC5, 0x01000193);
}

template <class T, std::size_t N>
std::uint64_t Fnv64(std::span<T, N> values)
{
    static_assert(std::is_trivially_copyable_v<T> && std::endian::native == std::endian::little);
    return Detail::Fnv1a<std::uint64_t>(std::as_bytes(values), 0xCBF29CE484222325, 0x100000001B3);
}

/// A text is hashed over its UTF-16 units.
inline std::uint32_t Fnv32(QStringView text) { return Fnv32(std::span(text.utf16(), text.size())); }
inline std::uint64_t Fnv64(QStringView text) { return Fnv64(std::span(text.utf16(), text.size())); }

inline std::uint32_t Fnv32(std::int32_t value) { return Fnv32(std::span(&value, 1)); }

/// Writes every unit of the input, XOR the key, to an output of the same length.
void XORTransform(char16_t key, std::span<const char16_t> input, std::span<char16_t> output);

/// The hash itself has 32 bits, and its sign fills the others.
std::int64_t XORHash64(std::span<const std::byte> bytes);

}
