"""Generates the app's sounds: soft plucked notes, quiet loops and spoken prompts.

Needs Debian's python3-numpy, sox, lame, festival and festvox-us-slt-hts.
Some of the children are sensitive to sounds, so no sound starts abruptly or is shrill.
"""

import subprocess
import sys
import tempfile
import wave
from pathlib import Path

import numpy as np

TARGET = Path(__file__).parents[2] / "src/assets/sounds"
RATE = 44100

# Loudness of the audible part and highest peak, in dB relative to full scale.
TOUCH_LEVELS, PROMPT_LEVELS, SONG_LEVELS = (-25, -8), (-17, -3), (-29, -11)

NOTES = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}


def hertz(note):
    """ "A4" is 440; "Bb3" and "F#5" work too."""
    sharp = note.count("#") - note.count("b")
    return 440 * 2 ** ((NOTES[note[0]] + sharp + 12 * int(note[-1]) - 57) / 12)


def sample_times(length):
    return np.arange(int(length * RATE)) / RATE


def fade_ends(sound, start=0.004, end=0.02):
    """Fades both ends, which would click otherwise."""
    sound = sound.copy()
    for length, part in ((start, slice(None)), (end, slice(None, None, -1))):
        n = min(int(length * RATE), len(sound))
        sound[part][:n] *= 0.5 - 0.5 * np.cos(np.pi * np.arange(n) / n)
    return sound


def kalimba(pitch, length=1.2, warmth=1.0):
    t = sample_times(length)
    tone = np.sin(2 * np.pi * pitch * t) * np.exp(-t * 4.2)
    tone += 0.22 / warmth * np.sin(2 * np.pi * pitch * 2 * t) * np.exp(-t * 7)
    tone += 0.05 / warmth * np.sin(2 * np.pi * pitch * 5.4 * t) * np.exp(-t * 38)
    return fade_ends(tone, 0.005, 0.08)


def marimba(pitch, length=0.9):
    t = sample_times(length)
    tone = np.sin(2 * np.pi * pitch * t) * np.exp(-t * 6.5)
    tone += 0.16 * np.sin(2 * np.pi * pitch * 3.93 * t) * np.exp(-t * 26)
    return fade_ends(tone, 0.006, 0.08)


def music_box(pitch, length=1.6):
    t = sample_times(length)
    tone = np.sin(2 * np.pi * pitch * t) * np.exp(-t * 3)
    tone += 0.12 * np.sin(2 * np.pi * pitch * 3 * t) * np.exp(-t * 8)
    return fade_ends(tone, 0.006, 0.2)


def pad(pitch, length):
    t = sample_times(length)
    tone = sum(
        np.sin(2 * np.pi * pitch * detune * t) + 0.2 * np.sin(4 * np.pi * pitch * detune * t)
        for detune in (0.9985, 1.0015)
    )
    return fade_ends(tone / 2, length * 0.35, length * 0.45)


def glide(start, end, length):
    t = sample_times(length)
    pitch = start * (end / start) ** (t / length)
    return fade_ends(np.sin(2 * np.pi * np.cumsum(pitch) / RATE), length * 0.3, length * 0.6)


def breeze(start, end, length):
    """Noise like a breeze, filtered at a pitch that glides from `start` to `end`."""
    n = int(length * RATE)
    noise = np.random.default_rng(7).standard_normal(n)
    out = np.zeros(n)
    low = band = 0.0
    for i, pitch in enumerate(start * (end / start) ** (np.arange(n) / n)):
        f = 2 * np.sin(np.pi * pitch / RATE)
        low += f * band
        band += f * (noise[i] - low - 0.6 * band)
        out[i] = band
    return fade_ends(out / np.abs(out).max(), length * 0.4, length * 0.55)


def mix(*parts):
    """Each part is (start in seconds, volume, sound)."""
    out = np.zeros(max(int(at * RATE) + len(sound) for at, _, sound in parts))
    for at, volume, sound in parts:
        begin = int(at * RATE)
        out[begin : begin + len(sound)] += volume * sound
    return out


def add_echo(sound, length=0.5, amount=0.12, wrap=False):
    """Adds the muffled echo of a small room. `wrap` lets it continue at the start of a loop."""
    t = sample_times(length)
    echo = np.random.default_rng(3).standard_normal(len(t)) * np.exp(-t * 6.9 / length)
    echo = np.convolve(echo, np.hanning(24), "same")
    echo /= np.sqrt((echo**2).sum())
    size = len(sound) if wrap else len(sound) + len(echo)
    wet = np.fft.irfft(np.fft.rfft(sound, size) * np.fft.rfft(echo, size), size)
    dry = np.pad(sound, (0, size - len(sound)))
    return dry + amount * wet


def notes(voice, names, step, length=1.0, volumes=None):
    names = names.split()
    volumes = volumes or [1] * len(names)
    return mix(*((i * step, volumes[i], voice(hertz(n), length)) for i, n in enumerate(names)))


TOUCHES = {
    "cli": lambda: add_echo(marimba(hertz("A4"), 0.22), 0.2, 0.06),
    "back": lambda: add_echo(notes(marimba, "E5 B4", 0.075, 0.3), 0.25, 0.08),
    "check": lambda: add_echo(notes(kalimba, "G4 D5", 0.09, 0.5), 0.3),
    "notclickable": lambda: notes(marimba, "D3 D3", 0.11, 0.2, [1, 0.7]),
    "pop": lambda: mix((0, 1, glide(240, 620, 0.1)), (0.05, 0.25, marimba(hertz("E5"), 0.2))),
    "balloonpop": lambda: add_echo(
        mix(
            (0, 1, glide(520, 170, 0.12)),
            (0.07, 0.35, notes(kalimba, "C5 E5 G5", 0.06, 0.5)),
        ),
        0.3,
    ),
    "scrolldefault": lambda: mix((0, 1, breeze(420, 1100, 0.26)), (0.03, 0.3, glide(330, 440, 0.2))),
    "scrollback": lambda: mix((0, 1, breeze(1100, 420, 0.26)), (0.03, 0.3, glide(440, 330, 0.2))),
    "swipe_up": lambda: mix((0, 0.6, breeze(380, 1300, 0.3)), (0.02, 0.6, glide(300, 600, 0.26))),
    "swipe_down": lambda: mix((0, 0.6, breeze(1300, 380, 0.3)), (0.02, 0.6, glide(600, 300, 0.26))),
    "switch_sound": lambda: add_echo(notes(marimba, "C5 F5", 0.05, 0.2, [0.7, 1]), 0.2, 0.06),
    "stars": lambda: add_echo(
        notes(music_box, "C5 E5 G5 A5 C6 E6", 0.085, 1.1, [0.7, 0.75, 0.8, 0.8, 0.7, 0.45]), 0.7, 0.2
    ),
    "levelup": lambda: add_echo(
        mix(
            (0, 0.8, notes(kalimba, "C4 E4 G4 C5", 0.13, 1.1)),
            (0.52, 0.5, kalimba(hertz("E5"), 1.4)),
            (0.52, 0.5, kalimba(hertz("G4"), 1.4)),
            (0.3, 0.22, pad(hertz("C4"), 1.6)),
        ),
        0.7,
        0.18,
    ),
    "streak": lambda: add_echo(
        notes(kalimba, "G4 B4 D5 G5", 0.14, 1.1, [0.8, 0.8, 0.9, 0.6]), 0.6, 0.16
    ),
    "others": lambda: add_echo(notes(kalimba, "E5 C5", 0.2, 1.0, [0.8, 0.9]), 0.5, 0.15),
}

# Each column is an eighth: a note, or "." to play none. A bar has `beats` columns, 8 by default.
SONGS = {
    "theme1": dict(
        tempo=88, voice=kalimba, chords="C G Am F C G F C",
        tune="""E4 . G4 . C5 . G4 .   D4 . G4 . B4 . . .   C5 . A4 . E4 . A4 .   F4 . A4 . G4 . . .
                E4 . G4 . C5 . E5 .   D5 . B4 . G4 . . .   A4 . C5 . A4 . F4 .   E4 . G4 . C4 . . .""",
    ),
    "theme2": dict(
        tempo=76, voice=music_box, beats=6, chords="F C Dm Bb F C Bb F",
        tune="""A4 . C5 . F5 .   E5 . C5 . G4 .   F4 . A4 . D5 .   D5 . Bb4 . . .
                A4 . C5 . F5 .   G5 . E5 . C5 .   D5 . Bb4 . G4 .   F4 . . . . .""",
    ),
    "theme3": dict(
        tempo=96, voice=marimba, chords="G D Em C G D C G",
        tune="""G4 . B4 D5 . B4 . .   A4 . D5 . A4 . F#4 .   G4 . B4 E5 . B4 . .   C5 . E5 . C5 . G4 .
                B4 . D5 G5 . D5 . .   F#5 . D5 . A4 . . .   E5 . C5 . G4 . A4 .   B4 . G4 . . . . .""",
    ),
    "theme4": dict(
        tempo=72, voice=kalimba, chords="D A Bm G D A G D",
        tune="""F#4 . . A4 D5 . . .   C#5 . . A4 E4 . . .   D5 . . B4 F#4 . . .   G4 . . B4 D5 . . .
                F#5 . . D5 A4 . . .   E5 . . C#5 A4 . . .   B4 . . D5 B4 . G4 .   F#4 . . . D4 . . .""",
    ),
    "theme5": dict(
        tempo=92, voice=marimba, beats=6, chords="C Am F G C Am F C",
        tune="""G4 . E4 G4 . C5   A4 . E4 A4 . C5   A4 . F4 A4 . C5   B4 . G4 D5 . .
                E5 . C5 G4 . E4   C5 . A4 E4 . A4   F4 . A4 C5 . A4   G4 . . C5 . .""",
    ),
    "theme6": dict(
        tempo=68, voice=music_box, chords="F Am Bb C F Am Bb F",
        tune="""C5 . A4 . F4 . A4 .   C5 . E5 . C5 . . .   D5 . Bb4 . F4 . Bb4 .   C5 . G4 . E4 . . .
                A4 . C5 . F5 . C5 .   E5 . C5 . A4 . . .   Bb4 . D5 . Bb4 . G4 .   A4 . F4 . . . . .""",
    ),
    "background": dict(
        tempo=64, voice=kalimba, chords="C Am F C F Am Dm G",
        tune="""E4 . . . G4 . . .   A4 . . . E4 . . .   F4 . . . C5 . . .   G4 . . . . . . .
                A4 . . . C5 . . .   E4 . . . A4 . . .   F4 . . . D4 . . .   G4 . . . B4 . . .""",
    ),
}


def chord(name):
    root = hertz(name.rstrip("m") + "3")
    return [root, root * 2 ** ((3 if name.endswith("m") else 4) / 12), root * 2 ** (7 / 12)]


def vary_tune(tune, beats):
    """Returns the tune, then only the first note of each bar, then a few notes of each bar.

    A song may play for an hour, so it needs quieter parts.
    """
    first_notes = [name if place % beats == 0 else "." for place, name in enumerate(tune)]
    few_notes = [
        name if place % beats in (0, 2, beats - 2) else "." for place, name in enumerate(tune)
    ]
    return tune + first_notes + few_notes


def song(tempo, voice, chords, tune, beats=8):
    eighth = 30 / tempo
    chords, tune = chords.split(), tune.split()
    assert len(tune) == beats * len(chords), f"{len(tune)} columns for {len(chords)} bars"
    tune_length = len(tune)
    chords, tune = chords * 3, vary_tune(tune, beats)
    loop = np.zeros(int(len(tune) * eighth * RATE))

    def add_sound(at, volume, sound):
        # A sound that lasts beyond the end continues at the start, so that the loop has no gap.
        places = (int(at * RATE) + np.arange(len(sound))) % len(loop)
        np.add.at(loop, places, volume * sound)

    for bar, name in enumerate(chords):
        start = bar * beats * eighth
        tones = chord(name)
        for tone in tones:
            add_sound(start - 0.3, 0.11, pad(tone, beats * eighth + 1.2))
        add_sound(start, 0.5, kalimba(tones[0] / 2 if tones[0] > 170 else tones[0], 1.6, 2))
        for place in range(2, beats, 2):
            add_sound(start + place * eighth, 0.16, kalimba(tones[(place // 2) % 3], 0.9, 2))
    for place, name in enumerate(tune):
        if name != ".":
            accent = 0.62 if place % beats == 0 else 0.5
            is_quiet = place // tune_length == 1
            add_sound(
                place * eighth,
                accent * (0.6 if is_quiet else 1),
                voice(hertz(name) / (1 + is_quiet), 1.6),
            )
    # Some players pause before they repeat a loop. Let it begin shortly before a bar, where a pause
    # is least noticeable.
    loop = np.roll(add_echo(loop, 0.9, 0.2, wrap=True), int(0.12 * RATE))
    return fade_ends(loop, 0.08, 0.08)


PROMPTS = {
    "grown_ups_only": "Grown ups only.",
    "almost_done": "Almost done!",
    "great": "Great!",
    "repeat_after_the_video": "Repeat after the video.",
    "let_s_take_a_photo": "Let's take a photo!",
    "hello_tap_on_the_category": "Hello! Tap on the category.",
    "tap_on_a_category": "Tap on a category.",
    "tap_on_the_category": "Tap on the category.",
    "tap_on_a_sticker": "Tap on a sticker.",
    "tap_on_the_sticker": "Tap on the sticker.",
    # Those with "speech_" are spoken when a category of exercises opens.
    "speech_lips": "Lip sounds!",
    "speech_open": "Open sounds!",
    "speech_tongue": "Tongue sounds!",
    "speech_throat": "Throat sounds!",
    "speech_air": "Air sounds!",
    "speech_words": "First words!",
    "speech_animals": "What do the animals say?",
    "speech_things": "Look! What is it?",
    "speech_tricky": "Tricky sounds!",
    "speech_mouth": "Do what I do!",
    "speech_breath": "Breathe in, and out.",
    "more_practice_you_to_come_here_keep_it_up": "More practice will bring you here. Keep it up!",
}


def speak(text, scratch):
    raw, warm = scratch / "raw.wav", scratch / "warm.wav"
    setup = "(begin (voice_cmu_us_slt_arctic_hts) (Parameter.set 'Duration_Stretch 1.12))"
    subprocess.run(["text2wave", "-eval", setup, "-o", raw], input=text.encode(), check=True)
    effects = "pitch 60 highpass 110 bass 2 220 treble -3 5000 lowpass 9000 silence 1 0.02 0.3%"
    subprocess.run(["sox", raw, "-r", str(RATE), warm, *effects.split()], check=True)
    with wave.open(str(warm)) as file:
        samples = np.frombuffer(file.readframes(file.getnframes()), "<i2") / 32768
    return add_echo(fade_ends(samples, 0.015, 0.06), 0.25, 0.05)


def set_loudness(sound, loudness, peak):
    audible = np.abs(sound) > np.abs(sound).max() * 0.05
    sound = sound * 10 ** (loudness / 20) / np.sqrt((sound[audible] ** 2).mean())
    return sound * min(1, 10 ** (peak / 20) / np.abs(sound).max())


def save_mp3(name, sound, scratch, rate="64"):
    file = scratch / "sound.wav"
    with wave.open(str(file), "wb") as out:
        out.setparams((1, 2, RATE, 0, "NONE", ""))
        out.writeframes((sound * 32767).astype("<i2").tobytes())
    lame = ["lame", "--quiet", "-m", "m", "-b", rate, "-q", "2"]
    subprocess.run([*lame, file, TARGET / f"{name}.mp3"], check=True)
    print(f"{name}: {len(sound) / RATE:.2f} s")


def save_index(names):
    names = sorted(names)
    lines = [
        "// Written by scripts/assets/sounds.py.",
        *(f"import {name} from './{name}.mp3';" for name in names),
        "",
        "/** The app's own sounds by file name. */",
        "export const sounds = {",
        *(f"  '{name}.mp3': {name}," for name in names),
        "};",
        "",
        "export type SoundFile = keyof typeof sounds;",
    ]
    (TARGET / "index.ts").write_text("\n".join(lines) + "\n")


def select_sounds(sounds):
    """Returns the sounds named on the command line, or all."""
    return [
        (name, sound)
        for name, sound in sounds.items()
        if name in sys.argv[1:] or not sys.argv[1:]
    ]


TARGET.mkdir(parents=True, exist_ok=True)
with tempfile.TemporaryDirectory() as folder:
    scratch = Path(folder)
    for name, make in select_sounds(TOUCHES):
        save_mp3(name, set_loudness(fade_ends(make(), 0.002, 0.05), *TOUCH_LEVELS), scratch)
    for name, score in select_sounds(SONGS):
        save_mp3(name, set_loudness(song(**score), *SONG_LEVELS), scratch, "40")
    for name, text in select_sounds(PROMPTS):
        save_mp3(name, set_loudness(speak(text, scratch), *PROMPT_LEVELS), scratch)
save_index([*TOUCHES, *SONGS, *PROMPTS])
