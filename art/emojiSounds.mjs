// The sounds of the emoji chat, in sync with its animations.
import { bar, bell, buf, filter, glide, knock, midi, mix, noise, room } from './sounds.mjs';

/** Mixes layers into one track: [second, sound, gain]. */
const track = (length, ...layers) =>
  layers.reduce((all, [at, sound, gain = 1]) => mix(all, sound, at, gain), buf(length));
const whoosh = (length = 0.4) =>
  filter(noise(length, length / 2, length / 3), 'bp', (t) => 700 + 2600 * Math.sin((Math.PI * t) / length), 1.4);
const thud = () => glide(190, 60, 0.25, { decay: 0.08 });
const splash = () => filter(noise(0.6, 0.16, 0.004), 'bp', (t) => 3800 * Math.exp(-t * 5) + 500, 0.7);
const voice = (from, to, length) => glide(from, to, length, { decay: length, shape: 0.7 });
const row = (notes, every, make) => notes.map((note, at) => [at * every, make(note), 0.7]);

export const emojiSounds = {
  sm_evil: () => room(track(1.4, ...row([300, 270, 240, 210, 180], 0.2, (tone) => voice(tone, tone * 0.7, 0.17)))),
  sm_angry: () =>
    track(1, ...row([150, 170, 150, 175], 0.2, (tone) => voice(tone, tone * 0.8, 0.18)), [0, whoosh(0.9), 0.3]),
  sm_cry: () => room(track(1.6, ...row([620, 580, 520], 0.45, (tone) => voice(tone, tone * 0.6, 0.4)))),
  sm_happy: () => room(track(1.1, ...row([76, 79, 84, 88], 0.11, (note) => bar(midi(note), 0.4)))),
  sm_relief: () => room(track(1.3, [0, whoosh(0.9), 0.7], [0.3, bar(midi(72), 0.7, { decay: 0.4 }), 0.4])),
  sm_ouch: () =>
    room(
      track(
        1.3,
        [0.15, knock(330), 1.2],
        [0.15, thud()],
        ...row([90, 93, 88], 0.2, (note) => bell(midi(note), 0.5)).map(([at, ...rest]) => [at + 0.45, ...rest]),
      ),
    ),
  sm_shocked: () => room(track(1, [0.1, voice(420, 1150, 0.5)], [0.05, whoosh(0.6), 0.5])),
  sm_anxious: () => track(1.1, ...row([560, 600, 560, 600, 560], 0.16, (tone) => voice(tone, tone * 1.06, 0.12))),

  tw_knife: () =>
    room(
      track(
        1.4,
        ...[0, 1, 2].flatMap((count) => {
          const start = 0.13 + count * 0.233;
          return [
            [start, whoosh(0.4), 0.5],
            [start + 0.43, knock(520 - count * 50), 1.2],
            [start + 0.43, bell(2100 + count * 160, 0.3, 0.07), 0.25],
          ];
        }),
      ),
    ),
  tw_cannon: () =>
    room(
      track(
        2,
        [0.53, glide(150, 45, 0.4, { decay: 0.14 }), 1.2],
        [0.53, splash(), 0.6],
        [0.6, whoosh(0.4), 0.3],
        [0.97, glide(110, 32, 0.8, { decay: 0.26 }), 1.5],
        [0.97, filter(noise(0.9, 0.26), 'lp', (t) => 3600 * Math.exp(-t * 6) + 160, 0.8), 1.1],
      ),
      0.3,
    ),
  tw_egg: () =>
    room(
      track(
        1.3,
        [0.17, whoosh(0.45), 0.5],
        [0.66, knock(900), 0.8],
        [0.67, splash(), 0.8],
        [0.74, voice(330, 150, 0.28), 0.3],
      ),
    ),
  tw_flower: () =>
    room(
      track(
        2,
        [0.2, whoosh(0.7), 0.35],
        ...row([79, 83, 86, 91], 0.1, (note) => bell(midi(note), 0.9, 0.35)).map(([at, ...rest]) => [
          at + 0.93,
          ...rest,
        ]),
      ),
      0.3,
    ),
  tw_balloon: () =>
    room(
      track(
        1.4,
        [0.23, whoosh(0.5), 0.5],
        [0.76, knock(1300), 0.9],
        [0.77, splash(), 1.3],
        [0.95, glide(500, 1100, 0.12), 0.3],
        [1.08, glide(600, 1300, 0.1), 0.2],
      ),
    ),
  tw_kudos: () =>
    room(
      track(
        2,
        [0.2, whoosh(0.55), 0.4],
        ...[0, 1, 2, 3, 4].map((clap) => [0.96 + clap * 0.233 - 0.1, filter(noise(0.12, 0.025), 'bp', 1500, 0.8), 1.6]),
        [0.82, bell(midi(91), 0.8), 0.3],
      ),
    ),
};
