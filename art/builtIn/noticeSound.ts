const SAMPLES_A_SECOND = 22050;
const SECONDS = 1.1;
const LOUDEST = 0.55 * 0x7fff;

/** Two strokes of a bell, a falling major third. */
const STROKES = [
  {at: 0, hertz: 1318.5},
  {at: 0.22, hertz: 1046.5},
];
const PARTIALS = [
  {multiple: 1, level: 1, decay: 6},
  {multiple: 2, level: 0.22, decay: 11},
  {multiple: 2.76, level: 0.1, decay: 18},
];
/** A stroke swells over this time, since a sudden start is heard as a click. */
const ATTACK_SECONDS = 0.004;

function levelAt(time: number) {
  let sum = 0;
  for (const {at, hertz} of STROKES.filter((stroke) => stroke.at <= time)) {
    const age = time - at;
    const swell = Math.min(1, age / ATTACK_SECONDS);
    for (const {multiple, level, decay} of PARTIALS) {
      sum += swell * level * Math.exp(-decay * age) * Math.sin(2 * Math.PI * hertz * multiple * age);
    }
  }
  return sum;
}

function chunk(name: string, content: Buffer) {
  const head = Buffer.alloc(8, name);
  head.writeUInt32LE(content.length, 4);
  return Buffer.concat([head, content]);
}

/** The sound of a new notice, as a WAV file: one channel of 16 bits. */
export function noticeSound() {
  const format = Buffer.alloc(16);
  format.writeUInt16LE(1, 0);
  format.writeUInt16LE(1, 2);
  format.writeUInt32LE(SAMPLES_A_SECOND, 4);
  format.writeUInt32LE(SAMPLES_A_SECOND * 2, 8);
  format.writeUInt16LE(2, 12);
  format.writeUInt16LE(16, 14);
  const samples = Buffer.alloc(2 * Math.round(SECONDS * SAMPLES_A_SECOND));
  for (let index = 0; index < samples.length / 2; index++) {
    samples.writeInt16LE(Math.round(LOUDEST * levelAt(index / SAMPLES_A_SECOND)), 2 * index);
  }
  return chunk('RIFF', Buffer.concat([Buffer.from('WAVE'), chunk('fmt ', format), chunk('data', samples)]));
}
