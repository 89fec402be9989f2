#!/usr/bin/env python3
"""Plays the sample world's music and sounds into sample/res/sound. Run it by hand after a change.

Music is written in numbers, 1 2 3 5 6 of a scale of five tones; ' lifts a note by an octave, , lowers it;
_ halves it, = makes it a quarter, each - adds a beat, 0 is silence."""
import array
import concurrent.futures
import functools
import math
import os
import random
import subprocess

RATE = 22050
STEPS = {'1': 0, '2': 2, '3': 4, '5': 7, '6': 9}


# --- instruments: each gives the samples of one note ---

@functools.lru_cache(None)
def pluck(pitch, seconds=1.6, bright=.5):
    """A string: noise that runs round a loop and grows duller."""
    noise = random.Random(int(pitch))
    n = max(2, int(RATE / pitch))
    ring = [noise.uniform(-1, 1) for _ in range(n)]
    for _ in range(int(3 - bright * 3)):
        ring = [(ring[i] + ring[i - 1]) / 2 for i in range(n)]
    speed = (n - .5) * pitch / RATE         # a loop of whole samples is out of tune: read it a little faster
    string, decay = [], .4985 if pitch < 300 else .497
    for i in range(int(RATE * seconds * speed) + 2):
        k = i % n
        string.append(ring[k])
        ring[k] = (ring[k] + ring[(k + 1) % n]) * decay
    out = array.array('f')
    for i in range(int(RATE * seconds)):
        at = int(i * speed)
        out.append(string[at] + (string[at + 1] - string[at]) * (i * speed - at))
    return fade_out(out, .1)


@functools.lru_cache(None)
def flute(pitch, seconds=1.0):
    breath = random.Random(1)
    out, phase = array.array('f'), 0.0
    for i in range(int(RATE * seconds)):
        t = i / RATE
        phase += 2 * math.pi * pitch * (1 + .006 * math.sin(33 * t) * min(1, t * 2)) / RATE
        level = min(1, t * 14)
        out.append(level * (math.sin(phase) * .5 + math.sin(2 * phase) * .13 + math.sin(3 * phase) * .05 + breath.uniform(-.02, .02)))
    return fade_out(out, .12)


@functools.lru_cache(None)
def bell(pitch, seconds=2.2):
    parts = ((1, .5, 2.2), (2.01, .25, 3.2), (2.76, .2, 4), (5.4, .1, 8))
    return array.array('f', (sum(a * math.exp(-d * i / RATE) * math.sin(2 * math.pi * pitch * k * i / RATE) for k, a, d in parts)
                             for i in range(int(RATE * seconds))))


@functools.lru_cache(None)
def drum(pitch, seconds=.5):
    skin, out, phase = random.Random(2), array.array('f'), 0.0
    for i in range(int(RATE * seconds)):
        t = i / RATE
        phase += 2 * math.pi * pitch * (1 + 1.4 * math.exp(-t * 30)) / RATE
        out.append(math.exp(-t * 9) * math.sin(phase) * .9 + math.exp(-t * 70) * skin.uniform(-.4, .4))
    return out


@functools.lru_cache(None)
def block(pitch, seconds=.09):
    return array.array('f', (math.exp(-i / RATE * 55) * (math.sin(2 * math.pi * pitch * i / RATE) + .5 * math.sin(2 * math.pi * pitch * 2.7 * i / RATE)) * .6
                             for i in range(int(RATE * seconds))))


@functools.lru_cache(None)
def rush(seconds, low=.05, high=.5):
    """Air that swells and passes."""
    air, out, held = random.Random(3), array.array('f'), 0.0
    for i in range(int(RATE * seconds)):
        way = i / RATE / seconds
        held += (air.uniform(-1, 1) - held) * (low + (high - low) * math.sin(math.pi * way))
        out.append(held * math.sin(math.pi * way) ** 2)
    return out


def fade_out(samples, seconds):
    n = min(len(samples), int(RATE * seconds))
    for i in range(n):
        samples[-1 - i] *= i / n
    return samples


# --- writing ---

class Take:
    """A stretch of sound; what passes its end comes in again at its beginning when it is a loop."""

    def __init__(self, seconds, loop=False):
        self.samples, self.loop = array.array('f', bytes(4 * int(RATE * seconds))), loop

    def add(self, at, sound, level=1.0):
        start, length, samples = int(at * RATE), len(self.samples), self.samples
        for i, value in enumerate(sound, start):
            if i >= length:
                if not self.loop:
                    break
                i %= length
            samples[i] += value * level

    def save(self, name):
        peak = max(1e-6, max(map(abs, self.samples)))
        pcm = array.array('h', (int(28000 * math.tanh(1.3 * value / peak) / math.tanh(1.3)) for value in self.samples))
        folder = os.path.join(os.path.dirname(os.path.abspath(__file__)), '../res/sound')
        os.makedirs(folder, exist_ok=True)
        quality = ['-b', '48'] if self.loop else ['-V', '5']
        subprocess.run(['lame', '--quiet', '-r', '-s', str(RATE / 1000), '--bitwidth', '16', '--signed', '--little-endian', '-m', 'm', *quality,
                        '-', f'{folder}/{name}.mp3'], input=pcm.tobytes(), stderr=subprocess.DEVNULL, check=True)


def notes(score):
    """Beat, length in beats and semitones above the key of every note."""
    beat = 0.0
    for word in score.replace('|', ' ').split():
        length = .25 if '=' in word else .5 if '_' in word else 1 + word.count('-')
        if word[0] != '0':
            yield beat, length, STEPS[word[0]] + 12 * (word.count("'") - word.count(','))
        beat += length


def play(take, instrument, score, key, tempo, level, hold=1.0):
    second = 60 / tempo
    for beat, length, step in notes(score):
        pitch = round(key * 2 ** (step / 12), 3)
        take.add(beat * second, instrument(pitch, round(max(.5, length * second * hold), 3)), level)


def beats(take, pattern, tempo, bars, sounds):
    """One letter for each half beat, repeated for all bars."""
    for bar in range(bars):
        for i, letter in enumerate(pattern):
            if letter in sounds:
                sound, level = sounds[letter]
                take.add((bar * len(pattern) / 2 + i / 2) * 60 / tempo, sound, level)


SKIN = {'D': (drum(62), .7), 'd': (drum(110, .3), .4), 't': (block(900), .25), 'k': (block(1400), .18)}


def tune(name, tempo, key, melody, bass, lead=pluck, second=None, pattern='', level=.5):
    length = sum(l for _, l, _ in notes(melody.replace('0', '1')))
    take = Take(length * 60 / tempo, loop=True)
    play(take, lead, melody, key, tempo, level, 1.8 if lead is pluck else 1)
    play(take, pluck, bass, key / 2, tempo, .34, 2)
    if second:
        play(take, *second)
    if pattern:
        beats(take, pattern, tempo, int(length * 2 / len(pattern)), SKIN)
    take.save(name)


def home():
    a = "3 5_ 6_ 1'- | 6_ 5_ 3 5- | 2 3_ 5_ 3_ 2_ 1 | 2--- | 3 5_ 6_ 1'- | 2'_ 1'_ 6 5- | 3_ 5_ 2_ 3_ 1 6, | 1--- "
    b = "6 1'_ 2'_ 3'- | 2'_ 1'_ 6 1'- | 5 6_ 5_ 3_ 2_ 3 | 5--- | 6 1'_ 6_ 5_ 3_ 5 | 2 3_ 5_ 6- | 5_ 3_ 2_ 3_ 1 2 | 1--- "
    low = "1_ 5_ 1'_ 5_ 1_ 5_ 1'_ 5_ | 6,_ 3_ 6_ 3_ 1_ 5_ 1'_ 5_ | 2_ 6_ 2'_ 6_ 1_ 5_ 1'_ 5_ | 5,_ 2_ 5_ 2_ 5,_ 2_ 5_ 2_ " * 4
    chime = "0--- 0--- 0--- 0-- 5'_ 6'_ " * 4
    tune('beijingmain', 92, 293.66, a + b, low, second=(bell, chime, 293.66, 92, .16))


def story():
    a = "5_ 6_ 1' 6_ 5_ 3 | 5_ 3_ 2 3- | 5_ 6_ 1' 2'_ 1'_ 6 | 5--- | 3'_ 2'_ 1' 2'_ 1'_ 6 | 5_ 6_ 3 5- | 2_ 3_ 5_ 3_ 2_ 1_ 6, | 1--- "
    low = "1 5_ 5_ 1' 5 | 6, 3_ 3_ 6 3 | 2 6_ 6_ 5, 2 | 1 5_ 5_ 1' 5 " * 4
    tune('story', 112, 329.63, a + a, low, lead=flute, pattern='D.t.d.tt', level=.42)


def duel():
    a = "6_ 6_ 1'_ 6_ 5 3 | 2_ 3_ 5_ 3_ 2 1 | 6,_ 1_ 2_ 3_ 5 6 | 5_ 3_ 2_ 3_ 6,- | 6_ 1'_ 2'_ 1'_ 6 5 | 3_ 5_ 6_ 5_ 3 2 | 1_ 2_ 3_ 5_ 2_ 3_ 1 | 6,--- "
    low = "6,_ 6,_ 3_ 6,_ 6,_ 6,_ 3_ 6,_ | 5,_ 5,_ 2_ 5,_ 5,_ 5,_ 2_ 5,_ " * 8
    tune('duobaojingji', 120, 293.66, a + a, low, pattern='D.tdD.dt')


def fight():
    a = "6_ 6= 6= 3'_ 2'_ 1' 6 | 5_ 5= 5= 2'_ 1'_ 6- | 3_ 3= 5= 6_ 1'_ 2'_ 1'_ 6 | 5_ 3_ 5_ 6_ 3- | 6_ 6= 6= 3'_ 2'_ 1' 2' | 3'_ 2'_ 1'_ 2'_ 6- | 5_ 6_ 1'_ 6_ 5_ 3_ 2 | 6,--- "
    low = "6,_ 6,= 6,= 6,_ 3_ 6,_ 6,= 6,= 5_ 3_ | 5,_ 5,= 5,= 5,_ 2_ 5,_ 5,= 5,= 3_ 2_ " * 8
    tune('fight', 138, 293.66, a + a, low, pattern='DkdkDDdk')


def war():
    a = "6,- 3- | 2_ 3_ 5 3- | 6- 5_ 3_ 2 | 3--- | 6- 1'- | 2'_ 1'_ 6 5- | 3_ 5_ 2_ 3_ 1_ 2_ 6, | 6,--- "
    low = "6,- 6,_ 6,_ 6, | 5,- 5,_ 5,_ 5, " * 8
    tune('zhenguozhan', 104, 261.63, a + a, low, lead=flute, pattern='D.DdD.dd', level=.45)


def arena():
    a = "1'_ 6_ 5_ 6_ 1' 2' | 3'_ 2'_ 1'_ 6_ 5- | 6_ 5_ 3_ 5_ 6 1' | 2'--- | 3'_ 2'_ 1'_ 2'_ 3' 5' | 2'_ 1'_ 6_ 5_ 6- | 5_ 6_ 1'_ 2'_ 6_ 5_ 3 | 1'--- "
    low = "1_ 5_ 1_ 5_ 1_ 5_ 1'_ 5_ | 6,_ 3_ 6,_ 3_ 5,_ 2_ 5_ 2_ " * 8
    tune('tianti', 124, 293.66, a + a, low, pattern='D.tkD.dk')


# --- short sounds ---

def sequence(name, seconds, *events):
    take = Take(seconds)
    for at, sound, level in events:
        take.add(at, sound, level)
    take.save(name)


def run(instrument, pitches, step, level=.6, seconds=1.0, start=0.0):
    return [(start + i * step, instrument(float(pitch), seconds), level) for i, pitch in enumerate(pitches)]


def effects():
    sequence('button6', .16, (0, block(880), .7), (.02, block(1320), .35))
    sequence('fail', 2.2, *run(pluck, (440, 392, 329.6, 220), .26, .6, 1.4), (.78, drum(70, .8), .8))
    sequence('win', 2.6, *run(pluck, (440, 523, 659, 880, 1046, 1318), .1, .6, 1.6), *run(bell, (880, 1318), .14, .4, 2.0, .6), (0, drum(90), .5), (.6, drum(80), .8))
    sequence('zhuangbei', .7, (0, block(1500), .6), (.05, bell(2100.0, .6), .4), (.08, bell(2790.0, .5), .25))
    sequence('diaoqian', .9, *run(bell, (2093, 2637, 2349, 2793, 3136), .09, .3, .5))
    sequence('shengji', 1.6, (0, rush(.7), .5), *run(pluck, (523, 659, 784, 1046), .11, .5, 1.0, .2), *run(bell, (1568, 2093), .1, .25, .8, .62))
    sequence('kaibaoxiang', 1.7, (0, block(330, .2), .8), (.12, rush(.4, .1, .7), .4), *run(bell, (1046, 1318, 1568, 2093, 2637), .08, .3, 1.0, .3))
    sequence('levelup', 2.6, *run(flute, (523, 523, 784), .16, .5, .4), *run(flute, (1046,), .1, .6, 1.2, .5), *run(bell, (1046, 1568, 2093), .12, .25, 1.6, .6), (.5, drum(85), .7))
    sequence('jiaozhan', .8, (0, rush(.24, .2, .9), .8), (.16, bell(1870.0, .5), .5), (.17, bell(2540.0, .4), .4), (.16, drum(140, .3), .7))
    sequence('kv_gotEXP', .9, *run(bell, (1318, 1568, 2093), .07, .35, .7))
    sequence('kv_RUN', .9, *[(i * .13, drum(150 + 30 * (i % 2), .12), .6) for i in range(6)], (0, rush(.8, .05, .3), .4))
    sequence('chuchang', 2.4, *[(i * (.16 - i * .009), drum(75 + i * 3, .3), .3 + i * .06) for i in range(10)], (1.0, bell(146.8, 1.4), .9), (1.0, drum(58, .8), 1))
    sequence('shangdian', 1.2, (0, bell(1568.0, 1.0), .4), (.12, bell(2093.0, 1.0), .4), (.3, bell(2637.0, .8), .2))


if __name__ == '__main__':
    subprocess.run([os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../packages'), 'lame'], check=True)
    with concurrent.futures.ProcessPoolExecutor(4) as workers:
        for job in [workers.submit(part) for part in (home, story, duel, fight, war, arena, effects)]:
            job.result()
