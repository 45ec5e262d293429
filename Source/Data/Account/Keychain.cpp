/*
 * Reads and writes secrets through one QtKeychain job per call. The job is given its key, started
 * and awaited, and its error is checked only after it has finished.
 */
#include "Account/Keychain.h"

#include <QCoreApplication>

#include <qt6keychain/keychain.h>

namespace OlvexApp {

/// A job that fails emits `finished` twice, so it is deleted only when the event loop runs again.
template <class Job>
using JobPtr = std::unique_ptr<Job, QScopedPointerDeleteLater>;

template <class Job>
static JobPtr<Job> MakeJob(const QString& key)
{
    JobPtr<Job> job(new Job(QCoreApplication::applicationName()));
    // `JobPtr` owns the job, whose error and text are still read after it has finished, so it must
    // not delete itself.
    job->setAutoDelete(false);
    job->setKey(key);
    return job;
}

static Task<> Finish(QKeychain::Job& job)
{
    const TaskSource<> finished;
    QObject::connect(&job, &QKeychain::Job::finished, [finished] { finished.SetResult(); });
    job.start();
    return finished.GetTask();
}

static void ThrowOnError(const QKeychain::Job& job)
{
    if (job.error() != QKeychain::NoError) throw Exception(job.errorString());
}

Task<QString> Keychain::Read(QString key)
{
    const auto job = MakeJob<QKeychain::ReadPasswordJob>(key);
    co_await Finish(*job);
    // Must come before `ThrowOnError`, which would turn a key that was never written into an
    // exception.
    if (job->error() == QKeychain::EntryNotFound) co_return "";
    ThrowOnError(*job);
    co_return job->textData();
}

Task<> Keychain::Write(QString key, QString value)
{
    const auto job = MakeJob<QKeychain::WritePasswordJob>(key);
    job->setTextData(value);
    co_await Finish(*job);
    ThrowOnError(*job);
}

}
