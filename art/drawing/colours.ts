export const WHITE = '#FFFFFF';
export const BLACK = '#000000';
export const INK = '#2E3033';
export const GREY = '#B2B6C2';
export const MIST = '#DDE2EA';
export const CLOUD = '#F0F3F5';

export const RED = '#F0453F';
export const ORANGE = '#FF8D2E';
export const AMBER = '#FFAD2E';
export const GREEN = '#14C470';
export const TEAL = '#12B5AC';
export const SKY = '#21A1FF';
export const BLUE = '#3D6DF2';
export const VIOLET = '#8660F0';
export const PINK = '#F0558F';
export const SLATE = '#75819A';

export const GOLD = '#F7C651';
export const PALE_GOLD = '#FFF0A7';
export const DEEP_GOLD = '#D9952B';
export const PACKET_RED = '#E65940';

/** `colour` with the given share of `other` mixed in. */
function mix(colour: string, other: string, share: number) {
  const channel = (of: string, at: number) => parseInt(of.slice(at, at + 2), 16);
  const mixed = [1, 3, 5].map((at) => Math.round(channel(colour, at) * (1 - share) + channel(other, at) * share));
  return `#${mixed.map((value) => value.toString(16).padStart(2, '0')).join('')}`;
}

export const lighter = (colour: string, share: number) => mix(colour, WHITE, share);
export const darker = (colour: string, share: number) => mix(colour, '#140A28', share);
