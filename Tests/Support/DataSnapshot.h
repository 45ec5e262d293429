#pragma once

#include "Account/UserProfile.h"
#include "Events/DraftEventViewModel.h"

#include <map>

namespace OlvexApp {

/// All data that a client has fetched from its server, to compare them with those of a new login.
class DataSnapshot
{
public:
    /// Make it while `UserProfile::IsQuiet` returns true: before an answer comes, the data may be outdated.
    explicit DataSnapshot(UserProfile& player)
    {
        for (const SyncedEntry& entry : player.SyncedEntries()) m_Texts[entry.Key] = entry.Read();
        // No message tells that the cup is over. The screens see it by the time.
        const auto& cup = player.Economy->DraftEventViewModel;
        if (!cup || !cup->EventData || player.ServerTime() < cup->EventData->SummaryStartTime) return;
        const auto seen = cup->Clone();
        seen->EventData->Status = EDraftEventStatus::Summary;
        m_Texts[ESyncedEntry::Draft] = seen->Read();
    }

    /// Describes all differences from the data of a new login. Empty if there are none.
    std::string DifferenceTo(const DataSnapshot& newLogin) const
    {
        std::map<SyncedEntryKey, std::pair<QByteArray, QByteArray>> all;
        for (const auto& [key, text] : m_Texts) all[key].first = text;
        for (const auto& [key, text] : newLogin.m_Texts) all[key].second = text;
        QString differences;
        for (const auto& [key, texts] : all) {
            const auto& [here, there] = texts;
            if (here == there) continue;
            // Shows only the text around the first difference.
            const auto start =
                std::max<qsizetype>(0, std::ranges::mismatch(here, there).in1 - here.begin() - 80);
            differences += QStringLiteral("%1: …%2… and not …%3…\n")
                               .arg(key.Name(), QString::fromUtf8(here.mid(start, 160)),
                                    QString::fromUtf8(there.mid(start, 160)));
        }
        return differences.toStdString();
    }

private:
    std::map<SyncedEntryKey, QByteArray> m_Texts;
};

}
