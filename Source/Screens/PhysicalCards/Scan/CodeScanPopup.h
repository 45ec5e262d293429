#pragma once

#include "Camera/CameraView.h"
#include "Manager/Popup.h"
#include "Scanning/Tesseract.h"

namespace OlvexApp {

/// Reads the code of a printed card through the camera, tells it to whoever asked, and closes.
class CodeScanPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::CameraView* cameraImage MEMBER m_CameraImage)
    /// Shown when there is no camera that looks away from the player.
    Q_PROPERTY(QQuickItem* noCamera MEMBER m_NoCamera)
    /// Frames what is read, inside the camera's picture.
    Q_PROPERTY(QQuickItem* focusArea MEMBER m_FocusArea)
    /// Changes its colour with every reading.
    Q_PROPERTY(QQuickItem* scanningImage MEMBER m_ScanningImage)
    /// What is read of the camera's pictures, as shares of their width and height. They lie on their side.
    Q_PROPERTY(double scanW MEMBER m_ScanW)
    Q_PROPERTY(double scanH MEMBER m_ScanH)

public:
    using Pixels = Tesseract::Pixels;

    /// Whoever asks hears one code at most.
    static void Open(Handler<const QString&> onCodeScanned);

    /// The first camera that looks away from the player, or none.
    static std::optional<QString> GetMainCameraDevice();

    /// The middle of a frame of `w` by `h` pixels.
    static void ExtractScanBuffer(std::span<const std::uint32_t> frame, int w, int h, int sw, int sh,
                                  Pixels& scan);
    static void RotateBufferClockwise(Pixels& buffer, int& w, int& h);
    static void FlipBufferVertical(Pixels& buffer, int w, int h);
    /// Printed codes have no letter O.
    static QString PostProcessText(const QString& text);
    /// The code among the words that were read, or none.
    static std::optional<QString> FindCode(const QStringList& words);

protected:
    void OnDestroyed() override;

private:
    void OnUpdate() override;
    void Setup(Handler<const QString&> onCodeScanned);
    Task<> BeginScanning(QString device);
    Task<> Scan();
    void ShowScanning();
    void PlaceFocusArea();
    void Accept(const QString& code);

    CameraView* m_CameraImage = nullptr;
    QQuickItem* m_NoCamera = nullptr;
    QQuickItem* m_FocusArea = nullptr;
    QQuickItem* m_ScanningImage = nullptr;
    double m_ScanW = 0.8;
    double m_ScanH = 0.1;

    Handler<const QString&> m_OnCodeScanned;
    std::shared_ptr<Camera> m_Camera;
    std::shared_ptr<Tesseract> m_Tesseract;
    /// Also read by the engine, while nothing is written.
    const std::shared_ptr<Pixels> m_ScanBuffer = std::make_shared<Pixels>();
    /// Until everything is ready, and for good when something fails.
    bool m_Scanning = true;
    bool m_ScanningColorToggle = true;
};

}
