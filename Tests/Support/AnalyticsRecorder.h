/*
 * Turns each analytics call into a line of plain text and keeps the lines in the order of the
 * calls, so that a whole session can be compared as one list of strings. Initialization is the
 * exception: it leaves no line, but sets a flag and raises an event.
 */
#pragma once

#include "Analytics/IAnalyticsClient.h"

#include <QStringList>

namespace OlvexApp {

/// An analytics service that keeps a line of text for everything that it is told.
class AnalyticsRecorder : public IAnalyticsClient
{
public:
    const QStringList& Lines() const { return m_Lines; }

    bool IsInitialized() const override { return m_IsInitialized; }
    void Initialize() override
    {
        // Set before the event is raised, so a handler that asks `IsInitialized` already gets
        // true.
        m_IsInitialized = true;
        OnInitialized.Raise(true);
    }
    void StartSession() override { m_Lines += QStringLiteral("session start"); }
    void EndSession() override { m_Lines += QStringLiteral("session end"); }
    void SetBuild(const QString& name) override { m_Lines += QStringLiteral("build ") + name; }
    void NewDesignEvent(const QString& name, std::optional<float> value) override
    {
        m_Lines += QStringLiteral("event ") + name;
        // Extends the line just added, so "event win" with 2.5 becomes "event win 2.5". A value of
        // 0 is written too.
        if (value) m_Lines.back() += u' ' + QString::number(*value);
    }
    void NewErrorEvent(const QString& text) override { m_Lines += QStringLiteral("error ") + text; }
    void SetCustomDimension01(const QString& value) override
    {
        m_Lines += QStringLiteral("dimension 01 ") + value;
    }
    void SetCustomDimension02(const QString& value) override
    {
        m_Lines += QStringLiteral("dimension 02 ") + value;
    }

private:
    bool m_IsInitialized = false;
    QStringList m_Lines;
};

}
