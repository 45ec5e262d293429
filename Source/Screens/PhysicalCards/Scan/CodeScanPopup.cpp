/*
 * Shows the rear camera's picture and looks for a printed code in the middle of it. `Setup` starts
 * `BeginScanning`, and once the camera and the OCR engine are there, `OnUpdate` starts one `Scan`
 * at a time, with `m_Scanning` as the lock between them. A scan cuts out the middle, sets it
 * upright and has it read, and `FindCode` picks the code from the words. Without a code the lock
 * opens for a later frame; with one it stays shut, and `Accept` ends the popup.
 */
#include "PhysicalCards/Scan/CodeScanPopup.h"

#include "App.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "Sound/BundleSound.h"
#include "ValidateHelper.h"

namespace OlvexApp {

/// Words that are printed beside the code, after `PostProcessText`.
static constexpr std::array s_ScanFalsePositive{"0LVEX", "F00TBALL", "C0DE", "D0WNL0AD", "ENJ0Y", "THEAPP"};

void CodeScanPopup::Open(Handler<const QString&> onCodeScanned)
{
    if (auto* const popup = UIManager::Instance()->OpenPopup<CodeScanPopup>())
        popup->Setup(std::move(onCodeScanned));
}

void CodeScanPopup::OnDestroyed()
{
    Popup::OnDestroyed();
    m_CameraImage->Show(nullptr);
    m_Camera.reset();
    m_Tesseract.reset();
}

std::optional<QString> CodeScanPopup::GetMainCameraDevice()
{
    const std::vector<CameraDevice> devices = Camera::Devices();
    const auto main = std::ranges::find(devices, false, &CameraDevice::IsFrontFacing);
    if (main == devices.end()) return {};
    return main->Name;
}

void CodeScanPopup::Setup(Handler<const QString&> onCodeScanned)
{
    m_OnCodeScanned = std::move(onCodeScanned);
    const std::optional<QString> device = GetMainCameraDevice();
    SetActive(m_NoCamera, !device);
    if (device) FireAndForget(BeginScanning(*device));
}

Task<> CodeScanPopup::BeginScanning(QString device)
{
    // The camera's pictures are transposed, so the size it is asked for is too.
    m_Camera = Camera::Open(device, App::ScreenSize().transposed());
    m_CameraImage->Show(m_Camera);
    m_Tesseract = co_await Tesseract::Create("eng");
    m_Scanning = false;
}

void CodeScanPopup::OnUpdate()
{
    PlaceFocusArea();
    // The flag is tested first: without a rear camera it stays true, and `m_Camera` is null.
    if (!m_Scanning && (m_Camera->IsNew() || !m_Camera->IsPlaying())) FireAndForget(Scan());
}

Task<> CodeScanPopup::Scan()
{
    m_Scanning = true;
    ShowScanning();
    // The flag stays set here, so a camera that has stopped playing isn't scanned again.
    if (!m_Camera->IsPlaying()) co_return;

    const QImage frame = m_Camera->Examine();
    const int w = frame.width();
    const int h = frame.height();
    // A frame of 1280 by 720 with the shares 0.8 and 0.1 gives 1024 by 72. The limit keeps the
    // part inside the frame if a share is above 1.
    int sw = std::min(int(m_ScanW * w), w);
    int sh = std::min(int(m_ScanH * h), h);
    const std::span pixels(reinterpret_cast<const std::uint32_t*>(frame.constBits()), std::size_t(w) * h);
    ExtractScanBuffer(pixels, w, h, sw, sh, *m_ScanBuffer);
    // Exchanges `sw` and `sh` as well, so the flip and the engine get the new size, such as 72 by
    // 1024.
    RotateBufferClockwise(*m_ScanBuffer, sw, sh);
    FlipBufferVertical(*m_ScanBuffer, sw, sh);

    const auto reading = m_Tesseract->RecognizeAsync(m_ScanBuffer, sw, sh);
    const Tesseract::Words words = co_await reading;
    if (const auto code = FindCode(words.value_or(QStringList()))) co_return Accept(*code);
    m_Scanning = false;
}

void CodeScanPopup::ShowScanning()
{
    constexpr float pale = 0.5f;
    m_ScanningImage->setProperty("color", QColor::fromRgbF(1, 0, 0, m_ScanningColorToggle ? pale : 1));
    m_ScanningColorToggle = !m_ScanningColorToggle;
}

// The screen shows the picture upright, so width and height are exchanged.
void CodeScanPopup::PlaceFocusArea()
{
    const QSizeF whole = m_FocusArea->parentItem()->size();
    // With the shares 0.8 and 0.1, a parent of 1000 by 2000 gives an area of 100 by 1600 at (450,
    // 200).
    const QSizeF size(m_ScanH * whole.width(), m_ScanW * whole.height());
    m_FocusArea->setPosition({(whole.width() - size.width()) / 2, (whole.height() - size.height()) / 2});
    m_FocusArea->setSize(size);
}

void CodeScanPopup::Accept(const QString& code)
{
    PlayBundleSound(&SoundAssetBundle::CodeScanPopupSounds, &CodeScanPopupSounds::BeepSound);
    m_OnCodeScanned(code);
    Close();
}

// The pixels

void CodeScanPopup::ExtractScanBuffer(std::span<const std::uint32_t> frame, int w, int h, int sw, int sh,
                                      Pixels& scan)
{
    constexpr std::uint32_t opaque = 0xff000000;
    scan.resize(std::size_t(sw) * sh);
    // Skips the margins: for 1024 by 72 out of 1280 by 720, the copy starts at column 128 of row
    // 324.
    const std::uint32_t* source = frame.data() + (w - sw) / 2 + w * ((h - sh) / 2);
    for (auto target = scan.begin(); target != scan.end(); target += sw, source += w)
        std::transform(source, source + sw, target, [](std::uint32_t pixel) { return pixel | opaque; });
}

void CodeScanPopup::RotateBufferClockwise(Pixels& buffer, int& w, int& h)
{
    // Static, so that each picture uses the same memory.
    static Pixels rotated;
    rotated.resize(buffer.size());
    // The rows 1 2 3 and 4 5 6 become 3 6, 2 5 and 1 4. The flip then makes them 1 4, 2 5 and 3 6.
    for (int i = 0; i < w; ++i)
        for (int j = 0; j < h; ++j) rotated[(w - 1 - i) * h + j] = buffer[i + j * w];
    std::ranges::copy(rotated, buffer.begin());
    std::swap(w, h);
}

void CodeScanPopup::FlipBufferVertical(Pixels& buffer, int w, int h)
{
    // With an odd number of rows, the middle one stays where it is.
    for (int r = 0; r < h / 2; ++r)
        std::swap_ranges(buffer.begin() + r * w, buffer.begin() + (r + 1) * w, buffer.end() - (r + 1) * w);
}

// The words

QString CodeScanPopup::PostProcessText(const QString& text)
{
    // Upper case comes first, so that a small o becomes 0 too.
    return text.trimmed().toUpper().replace('O', '0');
}

static bool CheckWord(const QString& text)
{
    const auto holds = [&](const char* printed) { return text.contains(QLatin1String(printed)); };
    return std::ranges::none_of(s_ScanFalsePositive, holds) && ValidateHelper::RedeemCode(text);
}

std::optional<QString> CodeScanPopup::FindCode(const QStringList& words)
{
    QStringList candidates;
    for (const QString& word : words) candidates += PostProcessText(word);
    // A code may be read as several words, so all of them joined are tried first, then each one
    // alone.
    candidates.prepend(candidates.join(QString()));
    const auto code = std::ranges::find_if(candidates, &CheckWord);
    if (code == candidates.end()) return {};
    return *code;
}

}
