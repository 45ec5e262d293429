#include "Texts/PersianDigits.h"

#include <utility>

namespace OlvexApp {

namespace {

/// Converts a text, from its beginning to its end.
class Writer
{
public:
    explicit Writer(const QString& text) : m_Text(text) { m_Shown.reserve(text.size() + 8); }

    QString Write()
    {
        while (m_Next < m_Text.size()) {
            if (IsDigit(m_Next))
                WriteNumber();
            else
                Copy();
        }
        return m_Shown;
    }

private:
    QChar At(qsizetype place) const { return place < m_Text.size() ? m_Text[place] : QChar(); }
    bool IsDigit(qsizetype place) const
    {
        const QChar c = At(place);
        return (c >= u'0' && c <= u'9') || (c >= u'۰' && c <= u'۹');
    }
    static bool IsLatin(QChar c) { return c.isLetter() && c.direction() == QChar::DirL; }

    QStringView WordBefore(qsizetype space) const
    {
        qsizetype begin = space;
        while (begin > 0 && !m_Text[begin - 1].isSpace()) --begin;
        return QStringView(m_Text).sliced(begin, space - begin);
    }

    /// True if no line should end with this word: the text would seem to end there.
    bool BelongsToNext(QStringView word) const
    {
        constexpr int MostLetters = 4;
        if (word == u"و") return true;
        const bool isShort = !word.isEmpty() && word.size() <= MostLetters && word.back().isLetter();
        if (!isShort || word.front().direction() != QChar::DirAL) return false;
        // A text of two words may be a footballer's name, which may be broken into two lines.
        if (!IsDigit(m_Next + 1) && m_Text.indexOf(u' ', m_Next + 1) < 0) return false;
        const QStringView before = QStringView(m_Text).first(word.begin() - m_Text.constBegin());
        const QStringView sentence = before.trimmed();
        return sentence.isEmpty() || before.back() == u'\n' ||
               QStringView(u".!؟…:").contains(sentence.back());
    }

    /// A letter, or a whole tag.
    void Copy()
    {
        const qsizetype end = At(m_Next) == u'<' ? m_Text.indexOf(u'>', m_Next) : -1;
        if (end > 0) {
            m_Shown += QStringView(m_Text).sliced(m_Next, end + 1 - m_Next);
            m_Next = end + 1;
            return;
        }
        if (At(m_Next) == u' ' && BelongsToNext(WordBefore(m_Next)) && At(m_Next + 1).isLetterOrNumber()) {
            m_Shown += QChar::Nbsp;
            ++m_Next;
            return;
        }
        const QChar c = At(m_Next++);
        const QChar::Direction direction = c.direction();
        if (c == u'\n')
            m_IsInPersian = false;
        else if (direction == QChar::DirL || direction == QChar::DirR || direction == QChar::DirAL)
            m_IsInPersian = direction == QChar::DirAL;
        m_Shown += c;
    }

    void WriteNumber()
    {
        const qsizetype begin = m_Next;
        qsizetype end = begin;
        int points = 0;
        for (; IsDigit(end) || (At(end) == u'.' && IsDigit(end + 1)); ++end) points += At(end) == u'.';
        const auto isOfAddress = [this](qsizetype place) {
            return At(place) == u'.' || At(place) == u'@' || IsLatin(At(place));
        };
        // Several points make a chain, such as a formation or a version.
        const bool isDecimal = points == 1 && !(begin > 0 && isOfAddress(begin - 1)) && !isOfAddress(end);
        const bool isPercentage = At(end) == u'%' || At(end) == u'٪';

        // The percent sign appears to the left of the number only after a Persian letter or this mark.
        if (isPercentage && !std::exchange(m_IsInPersian, true)) m_Shown += ArabicLetterMark;
        for (; m_Next < end; ++m_Next) {
            const QChar c = At(m_Next);
            const bool isLatinDigit = c >= u'0' && c <= u'9';
            m_Shown += isLatinDigit             ? QChar(c.unicode() - u'0' + u'۰')
                       : c == u'.' && isDecimal ? QChar(u'٫')
                                                : c;
        }
        if (isPercentage) {
            m_Shown += u'٪';
            ++m_Next;
        }
        if (At(m_Next) == u' ' && At(m_Next + 1).isLetter()) {
            m_Shown += QChar::Nbsp;
            ++m_Next;
        }
    }

    static constexpr QChar ArabicLetterMark{u'\u061c'};

    const QString& m_Text;
    QString m_Shown;
    qsizetype m_Next = 0;
    /// Whether the last letter was Persian.
    bool m_IsInPersian = false;
};

}

QString PersianDigits::Replace(const QString& text) { return Writer(text).Write(); }

}
