"""What the game's small drawings are made of: thick outlines around few colours, 100 units wide."""
import math

INK = "#06142b"

# From the light above to the shade below.
PAINTS = {
    "white": ("#ffffff", "#b6cbe4"),
    "gold": ("#ffe27a", "#f9a825"),
    "green": ("#7df0a6", "#17a35a"),
    "red": ("#ff9a8a", "#dc3545"),
    "blue": ("#7cc0ff", "#2860b8"),
    "cyan": ("#b9f6ff", "#2bb5dc"),
    "violet": ("#d3bcff", "#7a4be0"),
    "orange": ("#ffc07a", "#f0681e"),
    "grey": ("#a9b8cf", "#56657d"),
    "grass": ("#2a9a5c", "#0f6a3e"),
    "maroon": ("#8c2f45", "#571a30"),
    "night": ("#14253f", "#040a1c"),
}


def shape(path, paint, line=7):
    return f'<path d="{path}" fill="{paint}" stroke="{INK}" stroke-width="{line}" stroke-linejoin="round"/>'


def plain(path, paint):
    return f'<path d="{path}" fill="{paint}"/>'


def stroke(path, paint, width=8, ink=7):
    """A line in that colour, with an outline."""
    both = 'fill="none" stroke-linecap="round" stroke-linejoin="round"'
    return (
        f'<path d="{path}" {both} stroke="{INK}" stroke-width="{width + 2 * ink}"/>'
        f'<path d="{path}" {both} stroke="{paint}" stroke-width="{width}"/>'
    )


def put(drawing, x, y, size=1, turn=0):
    """A drawing around its own middle, (50, 50), elsewhere."""
    return f'<g transform="translate({x} {y}) rotate({turn}) scale({size}) translate(-50 -50)">{drawing}</g>'


def circle(x, y, r, paint, line=7):
    return f'<circle cx="{x}" cy="{y}" r="{r}" fill="{paint}" stroke="{INK}" stroke-width="{line}"/>'


def corners(count, radius, x=50, y=50, turn=-90, inner=None):
    """A regular shape, or a star with an inner radius."""
    steps = count * (2 if inner else 1)
    points = []
    for i in range(steps):
        r = inner if inner and i % 2 else radius
        angle = math.radians(turn + 360 * i / steps)
        points.append(f"{x + r * math.cos(angle):.1f} {y + r * math.sin(angle):.1f}")
    return "M" + "L".join(points) + "z"


def ball(x=50, y=50, r=42):
    seams = "".join(
        f"M{x + r * 0.4 * math.cos(a):.1f} {y + r * 0.4 * math.sin(a):.1f}L{x + r * 0.85 * math.cos(a):.1f} {y + r * 0.85 * math.sin(a):.1f}"
        for a in (math.radians(72 * i - 90) for i in range(5))
    )
    return (
        circle(x, y, r, "white")
        + plain(corners(5, r * 0.45, x, y), INK)
        + f'<path d="{seams}" stroke="{INK}" stroke-width="{max(4, r * 0.13):.1f}" stroke-linecap="round"/>'
    )


STAR = shape(corners(5, 46, 50, 54, inner=20), "gold")
WHISTLE = (
    shape("M8 30H92V50H70A30 30 0 1 1 14 48z", "cyan")
    + circle(42, 61, 10, INK, 0)
    + stroke("M46 8V16M68 6L62 16M24 6L30 16", "#ffcf4a", 6, 4)
)


def sticker(drawing):
    """A whole file. The colours by name become gradients."""
    used = [paint for paint in PAINTS if f'"{paint}"' in drawing]
    gradients = ""
    for paint in used:
        top, bottom = PAINTS[paint]
        drawing = drawing.replace(f'"{paint}"', f'"url(#{paint})"')
        gradients += (
            f'<linearGradient id="{paint}" x1="0" y1="0" x2="0" y2="1">'
            f'<stop offset="0" stop-color="{top}"/><stop offset="1" stop-color="{bottom}"/></linearGradient>'
        )
    return (
        '<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100" viewBox="0 0 100 100">\n'
        f"<defs>{gradients}</defs>\n{drawing}\n</svg>\n"
    )
