/** Red packets look the same in every brand. */
export const PACKET_COLOURS = {
  red: '#E65940',
  gold: '#B88B4F',
  amber: '#FFAF02',
  brown: 'rgb(80,56,22)',
  dark: '#2E3033',
  mist: '#F0F3F5',
} as const;
