"""What the game's short films have in common: drawings that move, and the way from frames to a file."""
import concurrent.futures
import os
import pathlib
import re
import subprocess
import sys
import tempfile

ROOT = pathlib.Path(__file__).resolve().parent.parent
if subprocess.call([ROOT / "Scripts/install-packages", "librsvg2-bin", "ffmpeg"]):
    sys.exit(1)

ASSETS = ROOT / "Assets"
NIGHT, GOLD = "#040a1c", "#ffcf4a"


def drawing(name):
    """A drawing's inside, with ids of its own, and its size."""
    text = (ASSETS / "Pictures" / f"{name}.svg").read_text()
    box = re.search(r'viewBox="([^"]+)"', text) or re.search(r'(?=width="(\d+)" height="(\d+)")', text)
    box = [float(number) for number in (box[1].split() if box.lastindex == 1 else (0, 0, *box.groups()))]
    text = re.sub(r'(id="|url\(#|href="#)', rf"\g<1>{name.replace('/', '')}", text)
    return re.search(r"<svg[^>]*>(.*)</svg>", text, re.S)[1], box


def place(picture, x, y, width, turn=0, opacity=1.0, stretch=1.0):
    inside, (left, top, w, h) = picture
    scale = width / w
    return (
        f'<g opacity="{opacity:.3f}" transform="translate({x:.1f} {y:.1f}) scale({scale / stretch:.4f} {scale * stretch:.4f}) '
        f'rotate({turn:.1f}) translate({-left - w / 2} {-top - h / 2})">{inside}</g>'
    )


def word(text, x, y, size, turn=0):
    """In the game's own letters."""
    return (
        f'<text transform="translate({x:.1f} {y:.1f}) rotate({turn:.1f})" font-family="Lalezar" direction="rtl" font-size="{size:.1f}" text-anchor="middle" '
        f'fill="{GOLD}" stroke="#4a2500" stroke-width="{size / 9:.1f}" stroke-linejoin="round" paint-order="stroke">{text}</text>'
    )


def ease(t):
    t = min(1, max(0, t))
    return t * t * (3 - 2 * t)


def overshoot(t):
    t = min(1, max(0, t)) - 1
    return 1 + 2.9 * t**3 + 1.9 * t**2


def record(film, frame, length, rate, size, width, sounds=()):
    """Draws `frame(seconds)`, an SVG's inside, for the whole length. The film is as wide as `width`. Each sound has its
    second, its loudness and the path of its file."""
    with tempfile.TemporaryDirectory() as folder:
        fonts = pathlib.Path(folder, "fonts.conf")
        fonts.write_text(f"<fontconfig><dir>{ROOT}/build/packages/node_modules/@expo-google-fonts/lalezar</dir></fontconfig>")
        letters = {**os.environ, "FONTCONFIG_FILE": str(fonts)}

        def draw(number):
            picture = (
                f'<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" '
                f'width="{size[0]}" height="{size[1]}">'
                f'<rect width="{size[0]}" height="{size[1]}" fill="{NIGHT}"/>{frame(number / rate)}</svg>'
            )
            subprocess.run(["rsvg-convert", "-o", f"{folder}/{number:03}.png"], input=picture.encode(), env=letters, check=True)

        with concurrent.futures.ThreadPoolExecutor() as cores:
            list(cores.map(draw, range(int(length * rate))))
        mix = []
        if sounds:
            tracks = [f"[{i}]adelay={int(1000 * at)}:all=1,volume={loudness}[{i}s]" for i, (at, loudness, _) in enumerate(sounds, 1)]
            names = "".join(f"[{i}s]" for i in range(1, len(sounds) + 1))
            end = f"apad,atrim=0:{length},afade=out:st={length - 0.5}:d=0.5"
            mix = ["-filter_complex", ";".join([*tracks, f"{names}amix={len(sounds)}:normalize=0,alimiter=0.9,{end}[s]"])]
            mix += ["-map", "0:v", "-map", "[s]", "-c:a", "aac", "-b:a", "64k", "-ac", "1", "-ar", "44100"]
        subprocess.run(
            ["ffmpeg", "-v", "error", "-y", "-framerate", str(rate), "-i", f"{folder}/%03d.png"]
            + [part for _, _, sound in sounds for part in ("-i", str(ROOT / sound))]
            + mix
            # Qt 6.4 mixes up the colours of the newer standard.
            + ["-vf", f"scale={width}:-2:out_color_matrix=bt601", "-colorspace", "smpte170m", "-c:v", "libx264"]
            + ["-preset", "veryslow", "-crf", "24", "-pix_fmt", "yuv420p", "-movflags", "+faststart", str(film)],
            check=True,
        )
