/*
 * Extracts one named file from a zip archive into memory. It walks the entries from the front
 * until a name matches, then reads that entry block by block, and turns the errors of libarchive
 * into exceptions with the library's own text.
 */
#include "Scanning/ZipArchive.h"

#include "Exceptions.h"

#include <QFile>

#include <archive.h>
#include <archive_entry.h>

#include <memory>

namespace OlvexApp {

static void Require(bool isDone, archive* reader)
{
    if (!isDone) throw Exception(QString::fromUtf8(archive_error_string(reader)));
}

QByteArray ZipArchive::Read(const QString& path, const QString& file)
{
    const std::unique_ptr<archive, decltype(&archive_read_free)> owner(archive_read_new(),
                                                                       &archive_read_free);
    archive* const reader = owner.get();
    archive_read_support_format_zip(reader);
    constexpr std::size_t blockSize = 64 * 1024;
    Require(archive_read_open_filename(reader, QFile::encodeName(path), blockSize) == ARCHIVE_OK, reader);

    archive_entry* entry = nullptr;
    int result = archive_read_next_header(reader, &entry);
    // The name must match exactly, including case and any folders inside the archive.
    while (result == ARCHIVE_OK && file != QString::fromUtf8(archive_entry_pathname(entry)))
        result = archive_read_next_header(reader, &entry);
    // Reaching the end is no error for libarchive, so this case needs a message of its own.
    if (result == ARCHIVE_EOF) throw Exception(QStringLiteral("%1 lacks %2.").arg(path, file));
    Require(result == ARCHIVE_OK, reader);

    QByteArray content;
    QByteArray block(blockSize, Qt::Uninitialized);
    la_ssize_t size = 0;
    while ((size = archive_read_data(reader, block.data(), blockSize)) > 0)
        content.append(block.data(), size);
    // The loop ends with 0 after the last byte, and with a negative number on an error.
    Require(size == 0, reader);
    return content;
}

}
