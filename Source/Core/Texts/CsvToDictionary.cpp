/*
 * Turns a CSV file of texts into a hash from id to text. The bytes are decoded first, then a
 * reader walks the text row by row, always cutting what it has read off the front of its view. The
 * first two fields of each row become an entry, with markup treated according to the id.
 */
#include "Texts/CsvToDictionary.h"

#include "RichText.h"

#include <QStringConverter>

#include <vector>

namespace OlvexApp {

namespace {

/// Walks through comma-separated rows. A field in double quotes may hold commas, line breaks and, written
/// twice, quotes.
class CsvReader
{
public:
    explicit CsvReader(QStringView text) : m_Rest(text) {}

    /// Reads the next row that is not empty; false at the end.
    bool ReadRow(std::vector<QString>& fields)
    {
        while (!m_Rest.isEmpty() && IsLineBreak(m_Rest.front())) Skip(1);
        if (m_Rest.isEmpty()) return false;

        fields.clear();
        // A comma at the end of a row still starts a field: "a," gives "a" and an empty text.
        do {
            fields.push_back(m_Rest.startsWith(u'"') ? ReadQuoted() : ReadPlain());
        } while (SkipSeparator());
        return true;
    }

private:
    static bool IsLineBreak(QChar c) { return c == u'\r' || c == u'\n'; }

    QString ReadQuoted()
    {
        Skip(1);
        QString field = ReadUntilQuote();
        // A quote right after a closing one stands for a quote in the text: "a""b" in the file
        // becomes a"b.
        while (m_Rest.startsWith(u'"')) {
            Skip(1);
            field += u'"' + ReadUntilQuote();
        }
        // Keeps whatever stands between the closing quote and the next comma.
        return field + ReadPlain();
    }

    QString ReadUntilQuote()
    {
        const qsizetype quote = m_Rest.indexOf(u'"');
        // Without a closing quote, the field runs to the end of the text.
        const QString text = Take(quote < 0 ? m_Rest.size() : quote);
        if (quote >= 0) Skip(1);
        return text;
    }

    QString ReadPlain()
    {
        qsizetype length = 0;
        while (length < m_Rest.size() && m_Rest[length] != u',' && !IsLineBreak(m_Rest[length])) ++length;
        return Take(length);
    }

    /// True when another field of the same row follows.
    bool SkipSeparator()
    {
        if (!m_Rest.startsWith(u',')) return false;
        Skip(1);
        return true;
    }

    QString Take(qsizetype length)
    {
        const QString text = m_Rest.first(length).toString();
        Skip(length);
        return text;
    }

    void Skip(qsizetype length) { m_Rest = m_Rest.sliced(length); }

    // The part not read yet. It is only a view, so the text must outlive the reader.
    QStringView m_Rest;
};

}

static QString Decode(QByteArrayView bytes)
{
    // A byte order mark decides the encoding; without one it is UTF-8.
    const auto marked = QStringConverter::encodingForData(bytes);
    return QStringDecoder(marked.value_or(QStringConverter::Utf8)).decode(bytes);
}

static bool HasIcons(const QString& id)
{
    // "digicard_1_text" qualifies, "digicard_1_name_2" does not.
    return id.startsWith(QLatin1String("digicard_")) && !id.contains(QLatin1String("_name_"));
}

QHash<QString, QString> CsvToDictionary(QByteArrayView bytes)
{
    const QString text = Decode(bytes);
    CsvReader reader(text);
    std::vector<QString> row;
    // Skips the header row.
    reader.ReadRow(row);

    QHash<QString, QString> texts;
    while (reader.ReadRow(row)) {
        // Shorter rows are dropped and further columns ignored. When an id is repeated, the last
        // row wins.
        if (row.size() >= 2)
            texts.insert(row[0],
                         HasIcons(row[0]) ? RichText::WithoutStyles(row[1]) : RichText::ToPlain(row[1]));
    }
    return texts;
}

}
