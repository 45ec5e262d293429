/*
 * Reads remote files through a QIODevice and checks the bytes at chosen places, also when answers
 * break off, ignore the asked range or come slowly. The Read helpers open a new RemoteFile for
 * each use and read on another thread, while the test's own thread waits for the result.
 */
#include "Networking/RemoteFile.h"

#include "InBackground.h"
#include "Networking/HttpRequest.h"
#include "ServerTest.h"

#include <QIODevice>
#include <QTcpServer>
#include <QTcpSocket>

using namespace testing;

namespace OlvexApp {

class RemoteFileTest : public ServerTest
{
protected:
    ~RemoteFileTest() override { HttpRequest::Timeout = 15; }

    /// Reads `length` bytes at each of these places, on another thread.
    std::vector<QByteArray> Read(const std::vector<qint64>& places, qint64 length)
    {
        return Read(Server.Addresses().Media + "film.bin", places, length);
    }
    std::vector<QByteArray> Read(const QString& url, const std::vector<qint64>& places, qint64 length)
    {
        RemoteFile file(url);
        const std::shared_ptr<QIODevice> reader = file.Reader();
        const auto read = [=] {
            std::vector<QByteArray> parts;
            for (const qint64 place : places) {
                // A read may return fewer bytes than asked for, so the loop goes on until the part
                // is full or the file ends.
                reader->seek(place);
                QByteArray& part = parts.emplace_back();
                while (part.size() < length && !reader->atEnd()) part += reader->read(length - part.size());
            }
            return parts;
        };
        return ResultOf(InBackground(read));
    }

    /// Makes a file in which no two places have the same bytes.
    static QByteArray Film(qint64 size)
    {
        QByteArray film(size, Qt::Uninitialized);
        for (qint64 i = 0; i < size; ++i) film[i] = char((i * 2654435761) >> 16);
        return film;
    }
};

TEST_F(RemoteFileTest, IsReadWhereverItsReaderLooks)
{
    constexpr qint64 length = 100'000;
    const QByteArray film = Film(1'300'000);
    Server.PutMedia("film.bin", film);
    // Starts near the end, where only 50,000 of the 100,000 bytes are left, then jumps back to 0
    // and on to the very end, where nothing is left to read.
    std::vector<qint64> places{film.size() - length / 2, 0, film.size()};
    for (qint64 place = 0; place < film.size(); place += 250'000) places.push_back(place);
    const std::vector<QByteArray> parts = Read(places, length);
    for (std::size_t i = 0; i < places.size(); ++i)
        EXPECT_TRUE(parts[i] == film.mid(places[i], length)) << "at " << places[i];
}

TEST_F(RemoteFileTest, NeedsNoServerThatKnowsPartsOrNeverFails)
{
    Server.PutMedia("film.bin", "0123456789");
    const QString path = "/media/film.bin";
    Server.Plan({.Path = path, .Times = 2, .BreakAfter = 3});
    EXPECT_THAT(Read({4}, 3), ElementsAre("456"));
    // These answers hold the whole body whatever range is asked for, so the reader has to find its
    // place itself: "film" starts at byte 8.
    Server.Plan({.Path = path, .Times = 3, .Body = "A whole film."});
    EXPECT_THAT(Read({8, 0}, 4), ElementsAre("film", "A wh"));
}

TEST_F(RemoteFileTest, ComesOverASlowLine)
{
    HttpRequest::Timeout = 1;
    QTcpServer slow;
    ASSERT_TRUE(slow.listen(QHostAddress::LocalHost));
    QObject::connect(&slow, &QTcpServer::newConnection, &slow, [&] {
        QTcpSocket* const line = slow.nextPendingConnection();
        line->write(
            "HTTP/1.1 206 Partial Content\r\nContent-Range: bytes 0-5/6\r\nContent-Length: 6\r\n\r\n");
        auto* const drips = new QTimer(line);
        drips->callOnTimeout(line, [line] { line->write("a"); });
        // Six bytes at 300 milliseconds each take 1.8 seconds, longer than the timeout of 1
        // second. The read succeeds only if the timeout limits the silence between bytes and not
        // the whole transfer.
        drips->start(300);
    });
    const QString url = QStringLiteral("http://127.0.0.1:%1/film.bin").arg(slow.serverPort());
    EXPECT_THAT(Read(url, {0}, 6), ElementsAre("aaaaaa"));
}

}
