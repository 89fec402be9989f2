#!/usr/bin/python3
"""Plays the sample world's music and sounds into sample/res/sound. Run it by hand after a change.

Music is written in numbers, 1 2 3 5 6 of a scale of five tones; ' lifts a note by an octave, , lowers it;
_ halves it, = makes it a quarter, . lengthens it by half, each - adds a beat, 0 is silence. All tunes share one key, so
that one can fade into the other.

`save` brings everything to the same loudness and sees to it that nothing clicks, clips or stumbles where it repeats."""
import concurrent.futures
import functools
import os
import subprocess
import sys

subprocess.run([os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../packages'), 'lame', 'python3-numpy'], check=True)
import numpy as np

RATE = 44100
KEY = 293.66                            # what 1 sounds like
STEPS = {'1': 0, '2': 2, '3': 4, '5': 7, '6': 9}
FOLDER = os.path.join(os.path.dirname(os.path.abspath(__file__)), '../res/sound')


# --- instruments: each gives the samples of one note, and begins and ends in silence ---

def clock(seconds):
    return np.arange(round(RATE * seconds)) / RATE


def shape(samples, attack, release):
    rise, fall = int(RATE * attack), int(RATE * release)
    samples[:rise] *= np.linspace(0, 1, rise)
    samples[-fall:] *= np.linspace(1, 0, fall)
    return samples


def noise(seconds, low, high, seed=1):
    """Hiss between two pitches."""
    n = round(RATE * seconds)
    spectrum = np.fft.rfft(np.random.default_rng(seed).standard_normal(n))
    pitch = np.fft.rfftfreq(n, 1 / RATE)
    spectrum *= 1 / (1 + (low / np.maximum(pitch, 1)) ** 4) / (1 + (pitch / high) ** 4)
    hiss = np.fft.irfft(spectrum, n)
    return hiss / np.abs(hiss).max()


@functools.lru_cache(None)
def string(pitch, seconds, dull, fading, where):
    t = clock(seconds)
    bend = t + .0006 * np.exp(-t * 40)              # a plucked string begins a little sharp
    out = np.zeros(len(t))
    for n in range(1, min(18, int(12000 / pitch)) + 1):
        strength = np.sin(np.pi * n * where) / n ** dull
        out += strength * np.exp(-t * fading * (pitch / 300) ** .5 * (1 + .28 * n)) * np.sin(2 * np.pi * pitch * n * (1 + 1e-4 * n * n) ** .5 * bend)
    return out


def zither(pitch, seconds):
    return shape(string(pitch, 3.2, 1.25, 1.1, .19)[:round(RATE * (seconds + 1.2))].copy(), .002, .15)


@functools.lru_cache(None)
def lute(pitch, seconds):
    """Short and bright; a long note is struck again and again."""
    if seconds < .8:
        return shape(string(pitch, 1.2, .95, 2.6, .12)[:round(RATE * (seconds + .4))].copy(), .002, .15)
    out, stroke = np.zeros(round(RATE * (seconds + .4))), shape(string(pitch, .4, .95, 5, .12).copy(), .002, .15)
    for i in range(int(seconds / .075)):
        at = int(i * .075 * RATE)
        out[at:at + len(stroke)] += stroke * (.5 + .25 * np.sin(i * .5)) * (1 if i else 1.6)
    return out


@functools.lru_cache(None)
def flute(pitch, seconds):
    t = clock(seconds + .08)
    vibrato = .006 * np.sin(2 * np.pi * 5.2 * t) * np.clip((t - .2) * 3, 0, 1)
    phase = 2 * np.pi * pitch * np.cumsum(1 + vibrato - .03 * np.exp(-t * 45)) / RATE
    tone = sum(a * np.sin(n * phase) for n, a in enumerate((1, .32, .22, .07, .04), 1))
    breath = noise(len(t) / RATE, pitch, pitch * 3) * (.05 + .25 * np.exp(-t * 30))
    return shape((tone + breath) * (1 - .2 * np.exp(-t * 8) + 8 * vibrato), .035, min(.12, seconds / 3)) * .5


@functools.lru_cache(None)
def pipes(pitch, seconds):
    """A soft chord instrument, blown."""
    t = clock(seconds + .5)
    tone = sum(a * np.sin(2 * np.pi * pitch * n * t * tune + n) for tune in (.9985, 1.0013) for n, a in enumerate((1, .5, .35, .12, .1, .04), 1))
    return shape(tone * (1 + .08 * np.sin(2 * np.pi * .8 * t)), min(.35, seconds / 2), .5) * .25


@functools.lru_cache(None)
def horn(pitch, seconds):
    t = clock(seconds + .12)
    opening = 1 - np.exp(-t * 9)
    tone = sum(opening ** n / n ** 1.1 * np.sin(2 * np.pi * pitch * n * t + .02 * n * np.sin(2 * np.pi * 4.6 * t)) for n in range(1, 11))
    return shape(tone, .05, min(.2, seconds / 3)) * .4


@functools.lru_cache(None)
def bell(pitch, seconds=2.0):
    t = clock(seconds)
    parts = ((1, .5, 2.2), (2.01, .25, 3.2), (2.76, .16, 5), (5.4, .05, 11))
    return shape(sum(a * np.exp(-d * t) * np.sin(2 * np.pi * pitch * k * t) for k, a, d in parts), .001, .2)


@functools.lru_cache(None)
def drum(pitch, seconds=.8):
    t = clock(seconds)
    skin = np.exp(-t * 7) * np.sin(2 * np.pi * pitch * (t - .05 * np.exp(-t * 28) + .05)) + .3 * np.exp(-t * 16) * np.sin(2 * np.pi * pitch * 1.59 * t)
    return shape(skin + .35 * noise(seconds, 150, 1800, 2) * np.exp(-t * 60), .001, .1)


@functools.lru_cache(None)
def block(pitch, seconds=.12):
    t = clock(seconds)
    return shape(np.exp(-t * 55) * (np.sin(2 * np.pi * pitch * t) + .4 * np.sin(2 * np.pi * pitch * 2.7 * t)), .0005, .03) * .6


@functools.lru_cache(None)
def cymbal(seconds=1.6):
    return shape(noise(seconds, 3500, 12000, 4) * np.exp(-clock(seconds) * 4), .004, .3) * .5


@functools.lru_cache(None)
def rush(seconds, low=300, high=2500):
    """Air that swells and passes."""
    return noise(seconds, low, high, 3) * np.sin(np.pi * clock(seconds) / seconds) ** 2


# --- mixing ---

def quick(length):
    """The next length that is a product of small numbers; others take the Fourier transform ten times as long."""
    while True:
        rest = length
        for factor in (2, 3, 5, 7):
            while rest % factor == 0:
                rest //= factor
        if rest == 1:
            return length
        length += 1


class Take:
    """A stretch of sound; what passes its end comes in again at its beginning when it is a loop."""

    def __init__(self, seconds, loop=False):
        self.samples, self.loop = np.zeros((round(RATE * seconds), 2)), loop

    def add(self, at, sound, level=1.0, side=0.0):
        """Side is -1 for left to 1 for right."""
        both = np.outer(sound, (level * (1 - side) ** .5, level * (1 + side) ** .5))
        start, length = int(at * RATE), len(self.samples)
        while len(both):
            room = length - start
            self.samples[start:start + len(both[:room])] += both[:room]
            both, start = both[room:] if self.loop else both[:0], 0

    def filtered(self, response, spare=0):
        """Of a loop the end rings on in the beginning."""
        n = len(self.samples) if self.loop else quick(len(self.samples) + spare)
        return np.fft.irfft(np.fft.rfft(self.samples, n, axis=0) * response(n), n, axis=0)[:len(self.samples)]

    def echo(self, seconds, level):
        t = clock(seconds)
        room = np.stack([noise(seconds, 250, 4500, seed) for seed in (5, 6)], axis=1) * np.exp(-6.9 * t / seconds)[:, None]
        room *= level / np.sqrt((room ** 2).sum(axis=0))
        self.samples += self.filtered(lambda n: np.fft.rfft(room, n, axis=0), len(t))


# --- loudness ---

def audible(n):
    """How well the ear hears each pitch, after ITU-R BS.1770."""
    z = np.exp(-2j * np.pi * np.arange(n // 2 + 1) / n)
    part = lambda a, b, c: a + b * z + c * z * z
    return (part(1.5308412, -2.6509799, 1.1690791) / part(1, -1.6636551, .7125954)
            * part(1, -2, 1) / part(1, -1.9891697, .9891990))[:, None]


def loudness(take, window):
    """In decibels below full scale: of music all but its quiet places, of a sound its loudest moment."""
    heard = take.filtered(audible, RATE)
    size, step = int(RATE * window), int(RATE * window / 4)
    power = np.concatenate(([0], np.cumsum((heard ** 2).sum(axis=1))))
    if len(power) <= size:
        power = np.concatenate((power, np.full(size, power[-1])))
    moments = (power[size::step] - power[:-size:step]) / size
    if not take.loop:
        return 10 * np.log10(moments.max()) - .691
    return 10 * np.log10(moments[moments > moments.mean() / 10].mean()) - .691


MUSIC, EFFECT, CLICK = -20, -12, -16
LIMIT = .8


def save(take, name, goal):
    window = .4 if take.loop else .2
    take.samples = take.filtered(lambda n: (np.fft.rfftfreq(n, 1 / RATE) > 35)[:, None], RATE)    # nothing there to hear
    if not take.loop:
        loud = np.nonzero(np.abs(take.samples).max(axis=1) > np.abs(take.samples).max() / 500)[0]
        take.samples = take.samples[loud[0]:loud[-1] + 1]
        fall = min(len(take.samples) // 3, int(.05 * RATE))
        take.samples[:20] *= np.linspace(0, 1, 20)[:, None]
        take.samples[-fall:] *= np.linspace(1, 0, fall)[:, None]
    for _ in range(2):                  # pressing the peaks takes a little of the loudness
        take.samples *= 10 ** ((goal - loudness(take, window)) / 20)
        take.samples = LIMIT * np.tanh(take.samples / LIMIT)
    encode(take, f'{FOLDER}/{name}.mp3')
    check(take, name, goal, window)


AROUND = 1152


def encode(take, file):
    """A loop is written with a little of its end before it and of its beginning after it, or the code would stumble there;
    the file says how much a player leaves out at both ends."""
    os.makedirs(FOLDER, exist_ok=True)
    samples = np.concatenate((take.samples[-AROUND:], take.samples, take.samples[:AROUND])) if take.loop else take.samples
    pcm = (samples * 32767).round().astype('<i2').tobytes()
    subprocess.run(['lame', '--quiet', '-r', '-s', '44.1', '--bitwidth', '16', '--signed', '--little-endian', '-m', 'j', '-V', '6', '-', file],
                   input=pcm, stderr=subprocess.DEVNULL, check=True)
    if take.loop:
        with open(file, 'r+b') as mp3:
            at = mp3.read(1000).index(b'LAME') + 21
            mp3.seek(at)
            left_out = int.from_bytes(mp3.read(3), 'big') + (AROUND << 12) + AROUND
            mp3.seek(at)
            mp3.write(left_out.to_bytes(3, 'big'))


def check(take, name, goal, window):
    """Reads again what was written."""
    wave = subprocess.run(['lame', '--quiet', '--decode', '-t', f'{FOLDER}/{name}.mp3', '-'], capture_output=True, check=True).stdout
    length, take.samples = len(take.samples), np.frombuffer(wave, '<i2').reshape(-1, 2) / 32768
    samples = take.samples
    seam = np.abs(np.diff(np.roll(samples, 3, axis=0)[:6], 2, axis=0) if take.loop else samples[[0, -1]]).max()
    peak, loud = np.abs(samples).max(), loudness(take, window)
    print(f'{name:12} {len(samples) / RATE:6.2f} s  {loud:6.1f} dB  peak {peak:.2f}  seam {seam:.4f}')
    if abs(loud - goal) > 1 or peak > .98 or seam > .02 or len(samples) != length:
        sys.exit(f'{name} came out wrong')


# --- writing ---

def notes(score):
    """Beat, length in beats and semitones above the key of every note."""
    beat = 0.0
    for word in score.replace('|', ' ').split():
        length = (.25 if '=' in word else .5 if '_' in word else 1 + word.count('-')) * (1.5 if '.' in word else 1)
        if word[0] != '0':
            yield beat, length, STEPS[word[0]] + 12 * (word.count("'") - word.count(','))
        beat += length


def beats(score):
    return sum(length for _, length, _ in notes(score.replace('0', '1')))


# The notes that sound together, from below.
CHORDS = {'1': "1, 5, 1 3 5", '2': "2, 6, 2 5 6", '5': "5,, 5, 2 5 6", '6': "6,, 6, 3 6 1'"}

SKIN = {'D': (drum(62), .55, 0), 'd': (drum(104, .5), .32, .3), 't': (block(820), .16, -.4), 'k': (block(1250), .12, .4)}


class Tune:
    """Sections of whole bars, one after the other."""

    def __init__(self, name, tempo, sections, echo=.35):
        length = sum(beats(section['melody']) for section in sections)
        samples = quick(int(RATE * length * 60 / tempo))
        self.second, self.human = samples / RATE / length, np.random.default_rng(7)
        self.take = Take(samples / RATE, loop=True)
        at = 0.0
        for section in sections:
            self.section(at, **section)
            at += beats(section['melody'])
        self.take.echo(1.8, echo)
        save(self.take, name, MUSIC)

    def note(self, instrument, beat, length, step, level, side, key=KEY):
        """Nobody plays like a clock; what stands on the beat is played a little louder."""
        late = self.human.uniform(0, .012)
        strength = (1 if beat % 4 == 0 else .9 if beat % 1 == 0 else .78) * self.human.uniform(.92, 1.05)
        self.take.add(beat * self.second + late, instrument(round(key * 2 ** (step / 12), 3), round(length * self.second, 3)), level * strength, side)

    def section(self, start, melody, chords, lead, figure='', drums='', pad=0.0, second=None):
        for instrument, level, octave, side in lead:
            for beat, length, step in notes(melody):
                self.note(instrument, start + beat, length, step + 12 * octave, level, side)
        if second:
            for beat, length, step in notes(second[1]):
                self.note(second[0], start + beat, length, step, second[2], .45)
        for bar, chord in enumerate(chords.split()):
            self.bar(start + 4 * bar, [step for _, _, step in notes(CHORDS[chord])], figure.split(), pad)
            for i, letter in enumerate(drums):
                if letter in SKIN:
                    sound, level, side = SKIN[letter]
                    self.take.add((start + 4 * bar + i * 4 / len(drums)) * self.second, sound, level * self.human.uniform(.85, 1), side)

    def bar(self, start, chord, figure, pad):
        """A figure counts the notes of the chord from below; - waits."""
        for i, word in enumerate(figure):
            if word != '-':
                length = 4 / len(figure)
                self.note(zither, start + i * length, length * 1.5, chord[int(word)], .22, -.35)
        if pad:
            for step in chord[1:4]:
                self.note(pipes, start, 4, step, pad, .15)


ZITHER, HIGH_ZITHER = (zither, .55, 0, .15), (zither, .3, 1, .25)
FLUTE, HIGH_FLUTE = (flute, .5, 0, .1), (flute, .3, 1, .1)
LUTE, HORN = (lute, .75, 0, .15), (horn, .55, 0, -.1)


def home():
    a = "5. 6_ 1' 6 | 5 3_ 5_ 2- | 3. 5_ 6 5 | 3_ 2_ 1_ 2_ 3- | 5. 6_ 1' 2' | 3'_ 2'_ 1'_ 6_ 5- | 6_ 5_ 3_ 5_ 2 3_ 2_ | 1---"
    b = "3'. 5'_ 3' 2' | 1'_ 2'_ 3'_ 1'_ 6- | 5. 6_ 1'_ 2'_ 3' | 2'--- | 3'. 5'_ 3'_ 2'_ 1' | 6_ 1'_ 2'_ 1'_ 6_ 5_ 3 | 5_ 6_ 1' 2'_ 1'_ 6 | 5---"
    c = "1- 3- | 5. 6_ 5- | 6- 1'_ 6_ 5 | 3--- | 2- 3_ 5_ 6 | 5. 3_ 2- | 1_ 2_ 3 2_ 1_ 6, | 5,---"
    d = "5_ 5_ 6_ 5_ 1' 6 | 5_ 6_ 5_ 3_ 2- | 3_ 5_ 3_ 5_ 6_ 1'_ 6_ 5_ | 3. 2_ 3- | 5_ 6_ 5_ 6_ 1'_ 2'_ 1'_ 2'_ | 3'. 2'_ 1'_ 6_ 5 | 6_ 1'_ 6_ 5_ 3_ 5_ 2 | 1---"
    under = "0--- | 0-- 5_ 6_ | 1'--- | 0--- | 0--- | 1'- 2'- | 2'- 1'_ 6_ 5 | 5---"
    Tune('beijingmain', 86, [
        dict(melody=a, chords="1 5 6 1 1 6 2 1", lead=[ZITHER], figure="0 - 2 - 1 - 3 -"),
        dict(melody=b, chords="6 6 1 5 1 6 2 5", lead=[FLUTE], figure="0 1 2 3 4 3 2 1", pad=.1),
        dict(melody=c, chords="1 1 6 6 2 5 6 5", lead=[ZITHER, HIGH_ZITHER], figure="0 - - 2 - 3 - -", pad=.16),
        dict(melody=d, chords="1 5 6 1 1 1 2 1", lead=[ZITHER], figure="0 1 2 3 4 3 2 1", pad=.1, second=(flute, under, .32)),
    ], echo=.45)


def story():
    a = "5_ 6_ 1' 6_ 5_ 3 | 5_ 3_ 2_ 3_ 5- | 6_ 1'_ 2' 1'_ 6_ 5 | 6--- | 1'_ 2'_ 3' 2'_ 1'_ 6 | 5_ 6_ 5_ 3_ 2- | 3_ 5_ 6 5_ 3_ 2_ 3_ | 1---"
    b = "3'- 2'_ 1'_ 6 | 1'- 6_ 5_ 3 | 5_ 6_ 1'_ 2'_ 3'_ 2'_ 1'_ 6_ | 2'--- | 3'- 5'_ 3'_ 2' | 1'_ 2'_ 1'_ 6_ 5- | 6. 1'_ 6_ 5_ 3 | 5---"
    walk = "0 - 2 3 1 - 3 2"
    Tune('story', 108, [
        dict(melody=a, chords="1 1 6 6 1 5 6 1", lead=[FLUTE], figure=walk, drums="D.t.d.t."),
        dict(melody=a, chords="1 1 6 6 1 5 6 1", lead=[ZITHER, (flute, .18, 1, .3)], figure=walk, drums="D.tkd.tk"),
        dict(melody=b, chords="6 6 2 5 1 6 6 5", lead=[ZITHER], figure="0 1 2 3 4 3 2 1", drums="D...d...", pad=.14),
        dict(melody=a, chords="1 1 6 6 1 5 6 1", lead=[FLUTE, (zither, .35, 0, .3)], figure=walk, drums="D.tkd.tk", pad=.08),
    ])


def duel():
    a = "6,_ 1_ 2_ 3_ 5 3 | 2_ 3_ 2_ 1_ 6,- | 6,_ 1_ 2_ 3_ 5_ 6_ 1' | 6--- | 6_ 6_ 5_ 6_ 3_ 5_ 3_ 2_ | 1_ 2_ 3_ 5_ 2- | 3_ 5_ 3_ 2_ 1_ 2_ 1 | 6,---"
    b = "6 0_ 6_ 1'_ 6_ 5 | 3 0_ 3_ 5_ 3_ 2 | 1_ 1_ 2_ 3_ 5_ 5_ 6_ 5_ | 3--- | 6 0_ 6_ 1'_ 2'_ 1' | 6_ 1'_ 6_ 5_ 3- | 2_ 3_ 5_ 3_ 2_ 1_ 2 | 6,---"
    creep, chords = "0 - 0 1 - 0 2 1", "6 5 6 6 6 1 6 6"
    Tune('duobaojingji', 116, [
        dict(melody=a, chords=chords, lead=[LUTE], figure=creep, drums="D..k.tk."),
        dict(melody=b, chords="6 1 1 6 6 6 2 6", lead=[FLUTE], figure=creep, drums="D.tkd.tk"),
        dict(melody=a, chords=chords, lead=[LUTE, (flute, .16, 1, .3)], figure=creep, drums="D.tkD.dk", pad=.1),
        dict(melody=b, chords="6 1 1 6 6 6 2 6", lead=[ZITHER, (lute, .2, 1, .3)], figure="0 1 2 1 0 1 2 3", drums="D...d.t."),
    ])


def fight():
    a = "6_ 6= 6= 6_ 1'_ 2' 1'_ 6_ | 5_ 5= 5= 5_ 6_ 5 3 | 6_ 6= 6= 6_ 1'_ 2' 3' | 2'_ 1'_ 6_ 1'_ 6- | 3'_ 3'= 3'= 3'_ 2'_ 1' 2' | 1'_ 1'= 1'= 1'_ 6_ 5 6 | 3_ 5_ 6_ 1'_ 2'_ 1'_ 6_ 5_ | 6---"
    b = "6- 3'- | 2'. 3'_ 1'- | 6- 2'- | 1'. 2'_ 6- | 6_ 1'_ 3'- 5' | 3'. 2'_ 1'- | 2'_ 3'_ 2'_ 1'_ 6_ 5_ 3_ 5_ | 6---"
    drive, chords = "0 0 1 0 2 0 1 0", "6 5 6 5 1 6 1 6"
    Tune('fight', 138, [
        dict(melody=a, chords=chords, lead=[LUTE], figure=drive, drums="D.d.D.ddD.d.Dddk"),
        dict(melody=b, chords="6 5 2 6 6 1 2 6", lead=[FLUTE, HORN], figure=drive, drums="D...d.k.D.D.d.k."),
        dict(melody=a, chords=chords, lead=[LUTE, HIGH_FLUTE], figure=drive, drums="D.d.D.ddD.d.Dddk", pad=.1),
        dict(melody=b, chords="6 5 2 6 6 1 2 6", lead=[HORN, (lute, .5, 0, .3)], figure="0 1 2 3 4 3 2 1", drums="D..dD..dD.D.dddd", pad=.12),
    ], echo=.25)


def war():
    a = "6,- 3- | 2. 3_ 5- | 3. 2_ 1_ 2_ 3 | 6,--- | 6,- 3- | 5. 6_ 1'- | 6. 5_ 3_ 5_ 2 | 3---"
    b = "6- 1'_ 6_ 5 | 3. 5_ 6- | 2'- 1'_ 6_ 5 | 6--- | 3'- 2'_ 1'_ 6 | 1'. 2'_ 6- | 5. 6_ 3_ 2_ 1 | 6,---"
    Tune('zhenguozhan', 98, [
        dict(melody=a, chords="6 2 1 6 6 1 2 6", lead=[HORN], figure="0 - - - 1 - 0 -", drums="D.....d.D...d.d.", pad=.16),
        dict(melody=b, chords="6 6 2 6 1 6 5 6", lead=[FLUTE], figure="0 - 1 2 3 - 2 1", drums="D...d...D.d.d...", pad=.14),
        dict(melody=a, chords="6 2 1 6 6 1 2 6", lead=[HORN, (flute, .3, 1, .2)], figure="0 0 1 0 2 0 1 0", drums="D..dD.d.D..dDddd", pad=.12),
    ], echo=.45)


def arena():
    a = "1'. 1'_ 2' 3' | 2'_ 1'_ 6_ 1'_ 5- | 6. 6_ 1' 2' | 3'--- | 5'. 3'_ 2' 1' | 2'_ 3'_ 2'_ 1'_ 6- | 5_ 6_ 1'_ 2'_ 3' 2' | 1'---"
    b = "6_ 5_ 6_ 1'_ 6- | 5_ 3_ 5_ 6_ 5- | 3_ 2_ 3_ 5_ 6_ 5_ 6_ 1'_ | 2'--- | 6_ 5_ 6_ 1'_ 2'- | 1'_ 6_ 1'_ 2'_ 3'- | 2'_ 1'_ 6_ 5_ 6_ 1'_ 2' | 2'-- 5"
    march, chords = "0 - 1 2 0 - 2 1", "1 5 6 1 1 5 2 1"
    Tune('tianti', 120, [
        dict(melody=a, chords=chords, lead=[LUTE, (horn, .3, -1, -.2)], figure=march, drums="D.dkD.dd"),
        dict(melody=b, chords="6 5 1 5 6 6 2 5", lead=[FLUTE], figure="0 1 2 3 4 3 2 1", drums="D.tkd.tk", pad=.08),
        dict(melody=a, chords=chords, lead=[FLUTE, (lute, .45, 0, .3), (horn, .3, -1, -.2)], figure=march, drums="D.ddD.dd", pad=.08),
        dict(melody=b, chords="6 5 1 5 6 6 2 5", lead=[ZITHER], figure=march, drums="D...d.t.", pad=.12),
    ])


# --- short sounds ---

def sequence(name, *events, loud=EFFECT, echo=.2):
    take = Take(max(at + len(sound) / RATE for at, sound, _ in events) + 2 * echo)
    for at, sound, level in events:
        take.add(at, sound, level)
    if echo:
        take.echo(2 * echo, echo)
    save(take, name, loud)


def run(instrument, score, step, level=.6, seconds=1.0, start=0.0):
    """The notes one after the other, whatever their written length."""
    return [(start + i * step, instrument(round(KEY * 2 ** (note / 12), 3), seconds), level) for i, (_, _, note) in enumerate(notes(score))]


def effects():
    sequence('button6', (0, block(880), .7), (.018, block(1320), .35), loud=CLICK, echo=0)
    sequence('fail', *run(zither, "3 2 1 6,", .27, .6, .5), (.81, drum(70), .6), (.81, pipes(KEY * .84, .6), .3))
    sequence('win', (0, drum(80), .7), *run(lute, "1 3 5 1' 3' 5'", .09, .5, .5), *run(horn, "1 5 1'", 0, .3, 1.1, .56), *run(bell, "1'' 5''", .1, .25, 1.6, .56),
             (.56, drum(62), .9), (.56, cymbal(), .3))
    sequence('zhuangbei', (0, block(1500), .6), (.04, bell(KEY * 6, .6), .35), (.07, bell(KEY * 8, .5), .2))
    sequence('diaoqian', *run(bell, "1''' 3''' 2''' 5''' 6'''", .08, .3, .4), echo=.1)
    sequence('shengji', (0, rush(.7), .3), *run(zither, "1' 2' 3' 5' 6' 1''", .07, .5, .4, .15), *run(bell, "1''' 5'''", .1, .2, .8, .6))
    sequence('kaibaoxiang', (0, block(330, .2), .8), (.1, rush(.4, 500, 4000), .25), *run(bell, "1'' 2'' 3'' 5'' 1'''", .07, .3, .9, .3))
    sequence('levelup', *run(horn, "5 5", .16, .4, .12), *run(horn, "1 5 1' 3'", 0, .28, 1.2, .34), *run(zither, "1 2 3 5 6 1' 2' 3' 5' 6' 1''", .04, .35, .6, .34),
             *run(bell, "1''' 5'''", .12, .15, 1.2, .8), (.34, drum(70), .9), (.34, cymbal(), .25))
    sequence('jiaozhan', (0, rush(.26, 800, 5000), .5), (.15, bell(1870.0, .5), .3), (.157, bell(2540.0, .4), .25), (.15, drum(120, .4), .8), echo=.1)
    sequence('kv_gotEXP', *run(bell, "1'' 3'' 5'' 1'''", .07, .35, .6), echo=.1)
    sequence('kv_RUN', *[(i * .13, drum(140 + 30 * (i % 2), .16), .6) for i in range(6)], (0, rush(.8), .15), echo=.05)
    sequence('chuchang', *[(i * (.16 - i * .007), drum(75 + i * 3, .4), .3 + i * .06) for i in range(10)], (1.0, horn(KEY / 2, .9), .4), (1.0, horn(KEY * .749, .9), .3),
             (1.0, drum(58), 1.1), (1.0, cymbal(), .4))
    sequence('shangdian', *run(bell, "1'' 5'' 1'''", .13, .35, .9))


if __name__ == '__main__':
    with concurrent.futures.ProcessPoolExecutor(4) as workers:
        for job in [workers.submit(part) for part in (home, story, duel, fight, war, arena, effects)]:
            job.result()
