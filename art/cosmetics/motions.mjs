// Skeletons in the format of engine/graphics/animation/README.md.

// The values are spread evenly over the duration.
const track = (target, property, duration, values, blend = 'smooth') =>
  ({ target, property, blend, keys: values.map((value, index) => [(duration * index) / (values.length - 1), value]) });

const scaling = (target, duration, values) => [track(target, 'scaleX', duration, values), track(target, 'scaleY', duration, values)];

const shown = (target) => track(target, 'alpha', 0.01, [1, 1]);

// Loops for a joint named "root".
export const motions = {
  bounce: [track('root', 'y', 0.7, [0, 26, 0, 0]), track('root', 'scaleY', 0.7, [1, 1.06, 0.86, 1]), track('root', 'scaleX', 0.7, [1, 0.96, 1.1, 1])],
  rock: [track('root', 'rotation', 0.9, [-14, 14, -14])],
  shiver: [track('root', 'x', 0.8, [0, -8, 8, -8, 8, -8, 8, 0, 0, 0])],
  beat: scaling('root', 1, [1, 1.16, 1, 1.16, 1, 1, 1]),
  strike: [track('root', 'rotation', 1.2, [0, -45, 35, -45, 35, 10, 0])],
  drift: [track('root', 'y', 1.8, [-10, 14, -10]), track('root', 'rotation', 1.8, [0, 6, 0, -6, 0])],
};

const sparks = Array.from({ length: 6 }, (_, index) => ({ name: `spark${index}`, angle: ((index + 0.5) * Math.PI) / 3 }));

const sparkParts = (color) => sparks.map(({ name }) => ({ name, sprite: 'effects/sparkle', color, alpha: 0, width: 44, height: 44 }));

const burst = (duration, reach) => sparks.flatMap(({ name, angle }) => [
  track(name, 'x', duration, [0, Math.cos(angle) * reach]),
  track(name, 'y', duration, [0, Math.sin(angle) * reach]),
  track(name, 'alpha', duration, [1, 1, 1, 0]),
]);

export const stickerSkeleton = (sprite, motion) => ({
  size: [280, 280],
  parts: [...sparkParts('#FFE169'), { name: 'root', sprite, width: 230, height: 230 }],
  animations: [{ name: 'idle', tracks: [...motions[motion], ...burst(0.7, 140)] }],
});

export const emoteSkeleton = (sprite, color) => ({
  size: [200, 200],
  parts: [{ name: 'flash', sprite: 'effects/glow', color, alpha: 0 }, ...sparkParts(color), { name: 'item', sprite, width: 140, height: 140 }],
  animations: [
    { name: 'throw', tracks: [track('item', 'rotation', 0.6, [0, -360], 'linear')] },
    { name: 'hit', tracks: [
      track('item', 'scaleX', 0.6, [1, 1.5, 0.9, 1.1, 1]), track('item', 'scaleY', 0.6, [1, 0.55, 1.15, 0.95, 1]),
      track('flash', 'alpha', 0.6, [1, 0]), ...burst(0.6, 120),
    ] },
  ],
});

export const markSkeleton = (sprite, animations) => ({
  size: [200, 200],
  parts: [{ name: 'root', sprite, width: 190, height: 190 }],
  animations: Object.entries(animations).map(([name, tracks]) => ({ name, tracks })),
});

// A ring that breathes around a seat's picture, with an emblem on its rim if one is given.
export const ringSkeleton = (ring, color, emblem) => ({
  size: [220, 220],
  parts: [{ name: 'ring', sprite: ring, color }, ...(emblem ? [{ name: 'root', sprite: emblem, x: -58, y: 58, width: 78, height: 78 }] : [])],
  animations: [{ name: 'idle', tracks: [track('ring', 'alpha', 1, [1, 0.55, 1]), ...scaling('ring', 1, [1, 1.04, 1]), ...(emblem ? motions.beat : [])] }],
});

const flapping = (duration, angles) => [track('left', 'rotation', duration, angles.map((angle) => -angle)), track('right', 'rotation', duration, angles)];

export const wingSkeleton = (sprite) => ({
  size: [320, 200],
  bones: [{ name: 'root' }, { name: 'left', parent: 'root', x: -62, scaleX: -1 }, { name: 'right', parent: 'root', x: 62 }],
  parts: ['left', 'right'].map((bone) => ({ name: `${bone}Wing`, bone, sprite, x: 38, y: 14, width: 100, height: 100 })),
  animations: [
    { name: 'revive', tracks: [...scaling('root', 1.2, [0, 1.3, 1, 1]), ...flapping(1.2, [-60, 25, -20, 25, 0])] },
    { name: 'idle', tracks: flapping(2, [0, 12, 0]) },
  ],
});

const gestureMotions = {
  like: [track('wrist', 'y', 0.8, [0, 22, 0, 12, 0]), track('wrist', 'rotation', 0.8, [0, 14, 0, 6, 0])],
  dislike: [track('wrist', 'y', 0.8, [0, -22, 0, -12, 0]), track('wrist', 'rotation', 0.8, [0, -14, 0, -6, 0])],
  vote: [track('wrist', 'rotation', 1, [0, 12, -12, 12, 0])],
  challenge: scaling('wrist', 0.8, [1, 1.2, 1, 1.2, 1]),
};

// All gestures are parts of one hand; each animation shows its own.
export const handSkeleton = (spriteOf) => ({
  size: [200, 200],
  bones: [{ name: 'wrist', y: -70 }],
  parts: Object.keys(gestureMotions).map((name) => ({ name, bone: 'wrist', sprite: spriteOf(name), y: 70, alpha: 0 })),
  animations: Object.entries(gestureMotions).map(([name, tracks]) => ({ name, tracks: [shown(name), ...tracks] })),
});

// The parts are layers of one drawing, so all lie on its centre; the head turns about the neck.
export function figureSkeleton(spriteOf, hasRearHair) {
  const onNeck = (name, more) => ({ name, bone: 'neck', sprite: spriteOf(name), y: 96, ...more });
  return {
    size: [400, 400],
    bones: [{ name: 'chest', y: -200 }, { name: 'neck', parent: 'chest', y: 104 }],
    parts: [
      ...(hasRearHair ? [onNeck('hair')] : []),
      { name: 'body', bone: 'chest', sprite: spriteOf('body'), y: 200 },
      onNeck('head'),
      onNeck('blink', { alpha: 0 }),
    ],
    animations: [{ name: 'idle', duration: 3.6, tracks: [
      track('chest', 'scaleY', 3.6, [1, 1.015, 1, 1.015, 1]),
      track('neck', 'rotation', 3.6, [-2.5, 2.5, -2.5]),
      { target: 'blink', property: 'alpha', blend: 'step', keys: [[0, 0], [2.6, 1], [2.74, 0]] },
    ] }],
  };
}
