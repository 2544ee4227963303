// The sounds of the emojis that players send each other, in sync with their animations (`selfEmojis.mjs`,
// `throwables.mjs`). Lengths and times are in seconds, pitches in hertz.
import { bar, bell, filter, glide, inRoom, knock, mix, noise, pitchOf, silence } from './sounds.mjs';

/** Mixes sounds into one track. Each layer is [start, sound, volume]. */
const track = (length, ...layers) =>
  layers.reduce((mixed, [start, sound, volume = 1]) => mix(mixed, sound, start, volume), silence(length));
const whoosh = (length = 0.4) =>
  filter(
    noise(length, length / 2, length / 3),
    'band',
    (time) => 700 + 2600 * Math.sin((Math.PI * time) / length),
    1.4,
  );
const thud = () => glide(190, 60, 0.25, { decay: 0.08 });
const splash = () => filter(noise(0.6, 0.16, 0.004), 'band', (time) => 3800 * Math.exp(-time * 5) + 500, 0.7);
const voice = (from, to, length) => glide(from, to, length, { decay: length, overtones: 0.7 });
/** Layers of a track that play one after another, one for each pitch or note. */
const sequence = (notes, interval, play) => notes.map((note, index) => [index * interval, play(note), 0.7]);
const delayed = (layers, delay) => layers.map(([start, ...rest]) => [start + delay, ...rest]);

/** By the emoji's name: "sm_" emojis are faces, "tw_" emojis are thrown at another player. */
export const emojiSounds = {
  sm_evil: () =>
    inRoom(track(1.4, ...sequence([300, 270, 240, 210, 180], 0.2, (pitch) => voice(pitch, pitch * 0.7, 0.17)))),
  sm_angry: () =>
    track(1, ...sequence([150, 170, 150, 175], 0.2, (pitch) => voice(pitch, pitch * 0.8, 0.18)), [0, whoosh(0.9), 0.3]),
  sm_cry: () => inRoom(track(1.6, ...sequence([620, 580, 520], 0.45, (pitch) => voice(pitch, pitch * 0.6, 0.4)))),
  sm_happy: () => inRoom(track(1.1, ...sequence([76, 79, 84, 88], 0.11, (note) => bar(pitchOf(note), 0.4)))),
  sm_relief: () => inRoom(track(1.3, [0, whoosh(0.9), 0.7], [0.3, bar(pitchOf(72), 0.7, { decay: 0.4 }), 0.4])),
  sm_ouch: () =>
    inRoom(
      track(
        1.3,
        [0.15, knock(330), 1.2],
        [0.15, thud()],
        ...delayed(
          sequence([90, 93, 88], 0.2, (note) => bell(pitchOf(note), 0.5)),
          0.45,
        ),
      ),
    ),
  sm_shocked: () => inRoom(track(1, [0.1, voice(420, 1150, 0.5)], [0.05, whoosh(0.6), 0.5])),
  sm_anxious: () =>
    track(1.1, ...sequence([560, 600, 560, 600, 560], 0.16, (pitch) => voice(pitch, pitch * 1.06, 0.12))),

  tw_knife: () =>
    inRoom(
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
    inRoom(
      track(
        2,
        [0.53, glide(150, 45, 0.4, { decay: 0.14 }), 1.2],
        [0.53, splash(), 0.6],
        [0.6, whoosh(0.4), 0.3],
        [0.97, glide(110, 32, 0.8, { decay: 0.26 }), 1.5],
        [0.97, filter(noise(0.9, 0.26), 'low', (time) => 3600 * Math.exp(-time * 6) + 160, 0.8), 1.1],
      ),
      0.3,
    ),
  tw_egg: () =>
    inRoom(
      track(
        1.3,
        [0.17, whoosh(0.45), 0.5],
        [0.66, knock(900), 0.8],
        [0.67, splash(), 0.8],
        [0.74, voice(330, 150, 0.28), 0.3],
      ),
    ),
  tw_flower: () =>
    inRoom(
      track(
        2,
        [0.2, whoosh(0.7), 0.35],
        ...delayed(
          sequence([79, 83, 86, 91], 0.1, (note) => bell(pitchOf(note), 0.9, 0.35)),
          0.93,
        ),
      ),
      0.3,
    ),
  tw_balloon: () =>
    inRoom(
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
    inRoom(
      track(
        2,
        [0.2, whoosh(0.55), 0.4],
        // Each clap is heard just before the hands are at their largest.
        ...[0, 1, 2, 3, 4].map((clap) => [
          0.96 + clap * 0.233 - 0.1,
          filter(noise(0.12, 0.025), 'band', 1500, 0.8),
          1.6,
        ]),
        [0.82, bell(pitchOf(91), 0.8), 0.3],
      ),
    ),
};
