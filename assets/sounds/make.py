#!/usr/bin/env python3
"""Makes all sounds and music of the game with sox: make.py FOLDER writes those whose recipe has changed.

A sound is a list of layers that sound together, a layer the arguments of one sox call. Most layers are notes of a voice:
`play(BELL, 'C5:1 E5:1 G5:2', 0.1)` is three notes, the last twice as long, with 0.1 seconds a beat; `-:1` is a rest and
`C4+E4+G4:4` a chord. Sounds of one family share their voices: bells reward, drums build, brass proclaims.
"""
import hashlib, json, os, re, subprocess, sys
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path
from typing import NamedTuple

sys.path.insert(0, str(Path(__file__).resolve().parent.parent))
from made import once


class Voice(NamedTuple):
    partials: str       # waves that make a note: shape, multiple of its pitch, volume
    attack: float       # seconds until it is at its loudest
    release: float      # seconds that it rings on
    struck: bool        # fades from the start, however long the note is written
    effects: str = ''


BELL = Voice('sine 1 .6, sine 2 .25, sine 3.01 .1, sine 4.2 .04', .003, 1.8, True)
GLASS = Voice('sine 1 .5, sine 2.76 .15, sine 5.4 .05', .002, 1.1, True)
WOOD = Voice('sine 1 .7, sine 2.6 .2', .001, .22, True)
HARP = Voice('pluck 1 .8', .002, 1.6, True, 'lowpass 2600')
DRUM = Voice('sine 1 .8, sine 1.5 .3, sine 1.98 .15', .002, 1.0, True)
FLUTE = Voice('sine 1 .5, triangle 1 .1, sine 2 .08', .07, .25, False, 'tremolo 4.5 12')
BRASS = Voice('sawtooth 1 .3, sawtooth 1.004 .25, sawtooth .998 .25', .04, .2, False, 'lowpass 1500 lowpass 2600')
HORN = Voice('sawtooth 1 .35, sawtooth 1.003 .3, sine 1 .4', .12, .4, False, 'lowpass 900')
STRINGS = Voice('sawtooth 1.003 .18, triangle .997 .2', .8, 1.3, False, 'lowpass 900 highpass 90')
BASS = Voice('sine 1 .6, triangle 1 .2, sine 2 .1', .03, .3, False)
SYNTH = Voice('square 1 .2, triangle 1 .5', .003, .5, True, 'lowpass 2500')

HEADROOM = 'gain -14'   # so that many waves together stay below the limit; the whole gets its loudness at the end
SEMITONES = dict(zip(('C', 'C#', 'D', 'D#', 'E', 'F', 'F#', 'G', 'G#', 'A', 'A#', 'B'), range(-9, 3)))


def pitch(note):
    return 440 * 2 ** (SEMITONES[note[:-1]] / 12 + int(note[-1]) - 4)


def play(voice, melody, beat, volume=1.0, at=0.0, effects=''):
    """One layer for each length of note: all waves of one sox call last equally long."""
    groups, now = {}, at
    for word in melody.split():
        chord, length = word.split(':')
        seconds = float(length) * beat
        for note in chord.split('+'):
            if note != '-': groups.setdefault(0 if voice.struck else seconds, []).append((now, pitch(note)))
        now += seconds
    partials = [partial.split() for partial in voice.partials.split(',')]
    layers = []
    for seconds, notes in groups.items():
        first = notes[0][0]
        waves = [(shape, start - first, hertz * float(ratio), float(part) * volume)
                 for start, hertz in notes for shape, ratio, part in partials]
        length = seconds + voice.release
        layers.append(' '.join([
            f'synth {length:.3f}', *(f'{shape} {hertz:.2f}' for shape, _, hertz, _ in waves),
            HEADROOM, f'fade l {voice.attack} {length:.3f} {length - voice.attack}' if voice.struck else
            f'fade t {voice.attack} {length:.3f} {voice.release}',
            'delay', *(f'{start:.3f}' for _, start, _, _ in waves),
            'remix ' + ','.join(f'{channel}v{part:.4f}' for channel, (_, _, _, part) in enumerate(waves, 1)),
            voice.effects, effects, f'pad {first:.3f}']))
    return layers


def noise(low, high, length, volume=1.0, at=0.0, attack=.002, color='pink'):
    """A breath, a blow or a rustle: noise between two frequencies that dies away."""
    return [f'synth {length} {color}noise {HEADROOM} vol {volume} highpass {low} lowpass {high} '
            f'fade l {attack} {length} {length - attack:.4f} pad {at:.3f}']


def sweep(start, end, length, volume=1.0, at=0.0, attack=.01):
    return [f'synth {length} sine {start:.1f}/{end:.1f} {HEADROOM} vol {volume} '
            f'fade t {attack} {length} {(length - attack) * .7:.3f} pad {at:.3f}']


def thud(at=0.0, volume=1.0, low=55):
    return sweep(low * 2.2, low, .22, volume, at, .003) + noise(80, 900, .12, volume * .5, at)


def whoosh(length=.5, volume=.6, at=0.0, low=500, high=4000):
    return [f'synth {length} pinknoise {HEADROOM} vol {volume} fade t {length * .6:.3f} {length} {length * .35:.3f} '
            f'highpass {low} lowpass {high} pad {at:.3f}']


def hits(times, make):
    return [layer for time in times for layer in make(time)]


def slowing(count, first, last):
    """Moments of a wheel that runs out."""
    now, times = 0.0, []
    for step in range(count):
        times.append(now)
        now += first + (last - first) * (step / count) ** 2
    return times


def hammer(at, volume=.5): return play(WOOD, 'A4:1', 1, volume, at) + noise(1500, 5000, .05, volume * .5, at)
def anvil(at, volume=.6): return play(GLASS, 'A5:1', 1, volume, at) + play(GLASS, 'D#6:1', 1, volume * .5, at)
def step(at, volume=.8): return noise(120, 1400, .13, volume, at) + thud(at, volume * .4, 50)
def snare(at, volume=.4): return noise(400, 5000, .14, volume, at) + play(WOOD, 'G3:1', 1, volume * .6, at)
def coin(at, volume=.4): return play(GLASS, 'B6:1', 1, volume, at) + play(GLASS, 'E7:1', 1, volume, at + .06)
def blast(at, volume=1.0): return noise(40, 700, .9, volume, at, color='brown') + thud(at, volume * .7, 42)


def murmur(words, base, at=0.0):
    """A murmur: a buzzing tone through the two bands of the mouth that make a vowel."""
    # Its pitch changes by `:`, since a sawtooth that falls by `/` is silent.
    vowels = {'a': (750, 1200), 'e': (450, 1900), 'o': (450, 850), 'u': (330, 750)}
    layers = []
    for word in words.split():
        vowel, bend, length = word[0], float(word[1:].split(':')[0]), float(word.split(':')[1])
        for band, volume in zip(vowels[vowel], (1, .5)):
            layers += [f'synth {length} sawtooth {base}:{base * bend:.1f} {HEADROOM} fade t .03 {length} .06 '
                       f'bandpass {band} {band * .25:.0f} vol {volume} pad {at:.3f}']
        at += length * .9
    return layers


SHORT = 'pad 0 .4 reverb 20 50 40 0 0 -3'       # a small room for effects
HALL = 'pad 0 1 reverb 55 40 90 100 10 -2'      # makes stereo of the music

# Name of the file: layers, loudest peak in decibels, effects on the whole.
SOUNDS = {
    # Touches
    'buttonClicked': (play(WOOD, 'E5:1', 1) + noise(2000, 6000, .02, .2), -11, ''),
    'tileClicked': (play(WOOD, 'A4:1', 1) + noise(600, 2500, .03, .3), -11, ''),
    'chatSwitch': (play(WOOD, 'D5:1 G5:1', .05), -11, ''),
    'bookmark': (play(WOOD, 'G4:1', 1) + play(GLASS, 'D6:1', 1, .6, .06), -10, SHORT),
    'helpBtn': (play(BELL, 'G5:1 B5:1', .08), -9, SHORT),
    'helpAllBtn': (play(BELL, 'G5:1 B5:1 D6:1 G6:1', .08), -8, SHORT),
    'refreshQuest': (whoosh(.3, .5) + play(GLASS, 'E5:1 A5:1', .1, .7, .12), -9, SHORT),
    'newbieGuide': (play(BELL, 'E5:1 G5:1', .12, .8), -10, SHORT),

    # Rewards
    'claimReward': (play(BELL, 'C5:1 E5:1 G5:1 C6:2', .09), -6, SHORT),
    'giftOpen': (whoosh(.25, .4) + play(BELL, 'F5:1 A5:1 C6:1 F6:2', .08, 1, .15), -6, SHORT),
    'allianceGift': (play(BELL, 'D5:1 A5:1 D6:2', .13), -7, SHORT),
    'secretGift': (play(BELL, 'G5:1 D6:1 B5:1 G6:2', .1) + play(HARP, 'G4:1 B4:1 D5:1 G5:1', .1, .6), -6, SHORT),
    'goldChest': (hits((0, .12, .26, .37), coin) + play(BELL, 'C5+E5+G5:1', 1, .5, .1), -6, SHORT),
    'openChest': (noise(200, 1200, .25, .7, attack=.05) + play(BELL, 'C5:1 G5:1 E6:2', .1, .9, .2), -6, SHORT),
    'buyChest': (coin(0) + thud(.18, .6) + play(BELL, 'G5:1 C6:1', .1, .7, .25), -7, SHORT),
    'loginChest': (play(GLASS, 'C6:1 E6:1 G6:1', .07) + play(BELL, 'C5+G5:1', 1, .5), -7, SHORT),
    'loginChestClick': (play(WOOD, 'C4:1', 1) + play(GLASS, 'G5:1', 1, .7, .05), -8, SHORT),
    'loginChestItem': (play(GLASS, 'E6:1 B6:1', .06), -9, SHORT),
    'loginChestOpen': (noise(150, 900, .35, .8, attack=.08) + play(BELL, 'F5:1 A5:1 C6:1 E6:1 F6:2', .09, .9, .25), -6, SHORT),
    'cityQuestComplete': (play(BELL, 'E5:1 G5:1 C6:2', .12) + play(HORN, 'C4+G4:4', .12, .5), -6, SHORT),
    'reputationQuestComplete': (play(BELL, 'D5:1 G5:1 B5:2', .12) + play(HARP, 'G4:1 D5:1', .12, .7), -6, SHORT),
    'allianceQuest': (play(BELL, 'F5:1 A5:1 D6:2', .12) + play(HORN, 'D4+A4:4', .12, .5), -6, SHORT),
    'vipActived': (play(HARP, 'C4:1 E4:1 G4:1 B4:1 E5:1 G5:1', .07, .8) + play(BELL, 'C6+E6:1', 1, .7, .42), -6, SHORT),
    'vipAdded': (play(HARP, 'G4:1 C5:1 E5:1', .08, .8) + play(BELL, 'G5:1', 1, .7, .24), -7, SHORT),
    'skillSuccess': (play(SYNTH, 'A4:1 C#5:1 E5:1', .07, .6) + play(BELL, 'A5:1', 1, .9, .21), -7, SHORT),
    'technologySuccess': (play(SYNTH, 'D5:1 F#5:1 A5:1 D6:1 A5:1 D6:1', .08, .5) + play(BELL, 'F#6:1', 1, .6, .48), -7, SHORT),

    # Store and items
    'iap': (hits((0, .09), coin), -9, SHORT),
    'iapSuccess': (hits((0, .08, .16), coin) + play(BELL, 'C5:1 E5:1 G5:1 C6:3', .1, .9, .2), -6, SHORT),
    'buySuccess': (coin(0) + play(BELL, 'G5:1 C6:1', .1, .6, .12), -7, SHORT),
    'buyAndUse': (coin(0, .3) + whoosh(.25, .4, .08) + play(BELL, 'D6:1', 1, .6, .2), -8, SHORT),
    'buyBuff': (sweep(220, 660, .4, .4) + play(BELL, 'E5+B5:1', 1, .8, .25), -8, SHORT),

    # Buildings
    'buildBuilding': (hits((0, .22, .44), hammer) + thud(.66, .9), -6, SHORT),
    'buildingCompleted': (thud(0, 1) + play(HORN, 'G4:1 C5:3', .16, .8, .1) + play(BELL, 'C6:1', 1, .4, .3), -6, SHORT),
    'buildingDestruct': (blast(0, .8) + hits((.25, .4, .62), lambda at: noise(200, 1800, .2, .5, at)), -5, SHORT),
    'instantBuilding': (whoosh(.35, .7) + thud(.33, 1) + play(BELL, 'G5:1 C6:1', .08, .6, .36), -6, SHORT),
    'stronghold': (thud(0, 1, 45) + play(BRASS, 'C4+G4:1 F4+C5:1 G4+D5:1 C5+E5+G5:5', .16, .8, .1)
                   + play(DRUM, 'C2:3 C2:1', .16, .8, .1), -5, SHORT),
    'trapBuilding': (hits((0, .15), hammer) + play(WOOD, 'C3:1', 1, .9, .3) + noise(1000, 4000, .1, .4, .3), -7, SHORT),
    'rebuildCity': (hits(slowing(46, .05, .32), lambda at: play(WOOD, 'C5:1', 1, .6, at)), -9, SHORT),

    # Troops
    'troopTraining': (hits((0, .24, .48, .72), step) + hits((0, .48, .6, .72), lambda at: snare(at, .25)), -7, SHORT),
    'trainingComplete': (hits((0, .08, .16), snare) + play(BRASS, 'G4:1 C5:3', .13, .7, .24), -7, SHORT),
    'instanTraining': (whoosh(.3, .6) + hits((.28, .36), snare) + play(BRASS, 'C5:2', .13, .6, .44), -7, SHORT),
    'march': (hits((0, .3, .6, .9, 1.2, 1.5), step) + play(DRUM, 'G2:2 G2:1 G2:1 G2:2', .3, .6)
              + play(HORN, 'D4:2 G4:4', .3, .5), -6, SHORT),
    'marchSpeedUp': (hits((0, .14, .28, .42), lambda at: step(at, .6)) + whoosh(.6, .7), -7, SHORT),
    'speedUp': (sweep(300, 1200, .45, .3, attack=.1) + whoosh(.5, .5) + play(GLASS, 'D6:1', 1, .5, .42), -8, SHORT),
    'scout': (play(BELL, 'A5:1', 1, .8, 0, 'echo .8 .7 280 .35') + sweep(900, 880, .5, .15), -9, SHORT),
    'alert': (play(HORN, 'E4+B4:2 C4+G4:2 E4+B4:2 C4+G4:3', .18, .9) + play(DRUM, 'E2:4 E2:4', .18, .8), -6, SHORT),
    'fight': (blast(0) + blast(.45, .7) + blast(.72, .9) + hits((.2, .27, .34, 1.0, 1.07, 1.14),
              lambda at: noise(700, 3500, .07, .6, at)), -5, SHORT),
    'teleport': (sweep(200, 1400, .7, .35, attack=.3) + whoosh(.8, .7) + play(GLASS, 'A5:1 E6:1', .08, .6, .7), -7, SHORT),

    # Commander and prison
    'hireHero': (play(BRASS, 'C4+G4:1 E4+C5:1 G4+E5:3', .18, .8) + hits((0, .18), snare), -6, SHORT),
    'executePlayer': (play(DRUM, 'D2:2 D2:2 D2:1', .3, 1) + play(HORN, 'D3+A3:5', .3, .5) + thud(1.25, 1, 40), -6, SHORT),
    'releasePlayer': (play(GLASS, 'D5:1', 1, .5) + noise(300, 1500, .3, .5, .1, .1)
                      + play(HARP, 'D4:1 A4:1 F#5:1', .14, .9, .3), -7, SHORT),

    # Alliance, kingdom and events
    'allianceCreated': (play(BRASS, 'F4+C5:2 F4+C5:1 A4+F5:5', .15, .8) + play(DRUM, 'F2:3 F2:1', .15, .7), -6, SHORT),
    'beTheLeader': (play(BRASS, 'G4+D5:1 G4+D5:1 C5+E5:2 D5+G5:5', .16, .8) + play(DRUM, 'G2:2 C2:2 G2:1', .16, .7), -6, SHORT),
    'conquerHeadquarter': (play(BRASS, 'D4+A4:2 F4+D5:1 A4+E5:1 A#4+F5:3 A4+F#5+D5:6', .19, .8)
                           + play(DRUM, 'D2:2 D2:2 A#1:3 D2:1', .19, .9) + hits((1.3, 1.36), snare), -5, SHORT),
    'eventStart': (play(BRASS, 'C5:1 C5:1 G5:4', .12, .6) + play(BELL, 'C6+E6:1', 1, .5, .25), -7, SHORT),
    'broadcast': (play(BELL, 'G5:1 E5:1 C6:2', .16, .8), -9, SHORT),

    # Mail and chat
    'emailSent': (whoosh(.35, .7, 0, 900, 6000) + play(GLASS, 'A5:1', 1, .4, .25), -10, SHORT),
    'receiveEmail': (play(BELL, 'B5:1 G5:2', .16), -8, SHORT),
    'mailsDeleted': (hits((0, .07, .13, .22), lambda at: noise(1200, 6000, .09, .6, at)), -12, ''),
    'clearInfor': (hits((0, .08), lambda at: noise(1500, 5000, .1, .6, at)) + play(WOOD, 'C4:1', 1, .6, .16), -12, ''),
    'postMessage': (play(WOOD, 'G5:1', 1, .8) + play(GLASS, 'C6:1', 1, .4, .05), -11, SHORT),

    # Forge
    'craftBtn': (hits((0, .28, .56), anvil) + noise(2000, 7000, .3, .25, .56), -8, SHORT),
    'breakEquipment': (noise(800, 5000, .25, .8) + hits((.05, .14, .2, .31), lambda at: anvil(at, .3)), -8, SHORT),
    'equipGems': (play(WOOD, 'E4:1', 1, .8) + play(GLASS, 'B5:1 E6:1', .07, .8, .06), -8, SHORT),
    'removeGem': (play(GLASS, 'E6:1 B5:1', .07, .8) + play(WOOD, 'E4:1', 1, .7, .14), -8, SHORT),
    'gem': (play(GLASS, 'E6:1 G#6:1 B6:1', .06), -9, SHORT),
    'materials': (hits((0, .09, .17), lambda at: play(WOOD, 'D4:1', 1, .7, at) + noise(500, 2500, .07, .4, at)), -9, SHORT),

    # Lottery and quiz
    'casino': (play(WOOD, 'G5:1', 1), -10, ''),
    'casinoLong': (hits(slowing(48, .035, .13), lambda at: play(WOOD, 'G5:1', 1, .7, at)), -10, ''),
    'highRollerCasino': (hits((0, .1, .2, .3, .4, .5), coin) + play(BELL, 'C5:1 E5:1 G5:1 C6:1 E6:1 G6:3', .1, .8), -5, SHORT),
    'questionR': (play(BELL, 'E5:1 B5:2', .11), -7, SHORT),
    'questionW': (play(SYNTH, 'D#4:1 A3:2', .16, .9), -9, SHORT),

    # The city and its people
    'spiralPlane': (['synth 11.5 sawtooth 92:84 sawtooth 93.5:85 sawtooth 184:168 gain -14 remix 1v.4,2v.4,3v.15 '
                     'tremolo 23 55 lowpass 600 fade t 5 11.5 5.5',
                     'synth 11.5 brownnoise gain -14 vol .5 lowpass 500 fade t 5 11.5 5.5'], -16, ''),
    'steamTrain': (hits([.9 + beat * .28 for beat in range(14)],
                        lambda at: noise(250, 2200, .2, .7 - at * .1, at, .03))
                   + play(FLUTE, 'D#5+F#5+A#5:2 -:.4 D#5+F#5+A#5:5', .14, .35), -13, HALL),
    'npcMale': (murmur('a1.1:.16 o.8:.22', 115), -13, SHORT),
    'npcFemale': (murmur('e1.15:.14 a.85:.2', 205), -13, SHORT),
    'soldierMale': (murmur('e1:.1 a.75:.24', 125) + hits((.3,), lambda at: step(at, .3)), -12, SHORT),
    'soldierFemale': (murmur('e1:.1 a.78:.22', 215) + hits((.3,), lambda at: step(at, .3)), -12, SHORT),
}


# Music: calm, without a hook that would wear out. Each piece ends in a breath, so that it may begin again.

CHORDS = {
    'C': 'C3 G3 C4 E4 G4', 'G': 'G2 D3 G3 B3 D4', 'Am': 'A2 E3 A3 C4 E4', 'F': 'F2 C3 F3 A3 C4', 'Em': 'E2 B2 E3 G3 B3',
    'Dm': 'D3 A3 D4 F4 A4', 'Bb': 'A#2 F3 A#3 D4 F4', 'Gm': 'G2 D3 G3 A#3 D4', 'A': 'A2 E3 A3 C#4 E4', 'D': 'D3 A3 D4 F#4 A4',
    'Bm': 'B2 F#3 B3 D4 F#4', 'Eb': 'D#2 A#2 D#3 G3 A#3', 'Cm': 'C3 G3 C4 D#4 G4',
}
RIPPLE = (0, 2, 3, 4, 3, 2, 3, 2)       # a chord's notes in eighths
SPARSE = (0, None, 2, None, 4, None, 3, None)


def tune(tempo, chords, figures, melodies, drums='', strings=.28, harp=.8):
    """Four beats a bar, a chord a bar, worked out four bars at a time; melodies are pairs of voice and four bars, or none."""
    beat, layers = 60 / tempo, []
    bars = chords.split()
    for phrase in range(0, len(bars), 4):
        at = phrase * 4 * beat
        tones = [CHORDS[bar].split() for bar in bars[phrase:phrase + 4]]
        layers += play(STRINGS, ' '.join('+'.join(tone[1:4]) + ':4' for tone in tones), beat, strings, at)
        layers += play(BASS, ' '.join(f'{tone[0]}:3 {tone[0]}:1' for tone in tones), beat, .28, at)
        if figures:
            figure = figures[phrase // 4 % len(figures)]
            layers += play(HARP, ' '.join('-:.5' if note is None else f'{tone[note]}:.5' for tone in tones for note in figure),
                           beat, harp, at)
        if drums: layers += play(DRUM, ' '.join([drums] * len(tones)), beat, .8, at)
        voice, melody = melodies[phrase // 4]
        if melody: layers += play(voice, melody, beat, .5, at)
    return layers


REST = (FLUTE, '')
CITY = (FLUTE, 'E5:2 G5:1 E5:1 D5:3 -:1 C5:2 E5:1 C5:1 A4:3 -:1')
CITY_ANSWER = (FLUTE, 'E5:2 G5:1 A5:1 G5:3 -:1 F5:1 E5:1 D5:1 C5:1 D5:3 -:1')
CITY_BRIDGE = (HORN, 'C5:3 B4:1 B4:2 G4:2 A4:3 C5:1 G4:4')
WORLD = (HORN, 'D4:3 E4:1 F4:2 A4:2 G4:3 F4:1 D4:4')
WORLD_ANSWER = (HORN, 'A4:3 G4:1 F4:2 D4:2 E4:2 G4:2 A4:4')
WORLD_BRIDGE = (FLUTE, 'F5:3 E5:1 D5:4 C5:2 D5:1 A4:1 A4:4')
THRONE = (HORN, 'G4:3 A#4:1 A4:2 G4:2 D#4:2 G4:2 F4:4')
THRONE_ANSWER = (BRASS, 'D4:2 G4:2 A4:2 A#4:2 C5:3 A#4:1 A4:4')
DAWN = (FLUTE, 'F#5:2 E5:2 D5:3 -:1 B4:2 D5:2 E5:4')

SOUNDS |= {
    'cityMusic': (tune(84, 'C G Am F  C G Am F  Am Em F C  Dm Am F G  C G Am F  C G F G  Am Em F C  F G C C', (RIPPLE, SPARSE),
                       [REST, CITY, CITY_BRIDGE, REST, CITY, CITY_ANSWER, CITY_BRIDGE, REST]), -12, HALL),
    'worldMusic': (tune(76,
                        'Dm Dm Bb C  Dm F Gm Dm  Dm C Bb Am  Dm Bb C Am  '
                        'Bb Gm F Dm  Gm Dm Bb A  Dm F Gm Dm  Bb A Dm Dm', (SPARSE,),
                        [REST, WORLD, REST, WORLD_ANSWER, WORLD_BRIDGE, REST, WORLD, REST], 'D2:3 D2:1'), -12, HALL),
    'headquarterMusic': (tune(69, 'Gm Gm Eb F  Gm Dm Eb F  Gm Dm Cm F  Bb F Gm Dm  Gm Dm Eb F  Eb F Gm Gm', (),
                              [REST, THRONE, THRONE_ANSWER, REST, THRONE, REST], 'G2:2 G2:1 G2:1', .38), -12, HALL),
    'loadingMusic': (tune(88, 'D A Bm G  D Bm G A  Bm G D A  G A D D', (RIPPLE,), [REST, DAWN, DAWN, REST]), -12, HALL),
    'bigWorldMusic': (tune(50, 'Am F C G  Am F Dm Em  Am F C G  F Em Am Am', (), [REST, REST, REST, REST], '', .5)
                      + ['synth 78 pinknoise gain -14 vol .12 lowpass 500 highpass 120 tremolo .11 70 fade t 6 78 8'], -15, HALL),
}


def make(folder, name, recipe):
    layers, peak, effects = recipe
    rate = 22050 if name.endswith('Music') else 44100   # the music has nothing above 10 kHz
    # Pink noise goes beyond the limit for a sample or two, of which newer versions of sox warn.
    inputs = [f'|sox -V{1 if "pinknoise" in layer else 2} -n -r {rate} -p {re.sub(" +", " ", layer)}' for layer in layers]
    mix = ['-m', *(part for layer in inputs for part in ('-v', '1', layer))] if len(inputs) > 1 else inputs
    sox = lambda target: subprocess.run(
        ['sox', '-V2', *mix, '-t', 'mp3', '-C', '112', target, *effects.split(), 'gain', '-n', str(peak)], check=True)
    once(repr((rate, recipe)), folder / f'{name}.mp3', sox)


def main(folder):
    folder.mkdir(parents=True, exist_ok=True)
    book = folder / 'recipes.json'
    made = json.loads(book.read_text()) if book.exists() else {}
    recipes = {name: hashlib.sha256(repr(recipe).encode()).hexdigest() for name, recipe in SOUNDS.items()}
    changed = [name for name in SOUNDS if made.get(name) != recipes[name] or not (folder / f'{name}.mp3').exists()]
    changed.sort(key=lambda name: -len(SOUNDS[name][0]))
    with ThreadPoolExecutor(os.cpu_count()) as workers:
        list(workers.map(lambda name: make(folder, name, SOUNDS[name]), changed))
    book.write_text(json.dumps(recipes, indent=1))


if __name__ == '__main__': main(Path(sys.argv[1]))
