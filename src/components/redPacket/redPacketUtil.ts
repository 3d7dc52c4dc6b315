import type {Absent} from '@/components/money/amount';
import {doubleDensity, packImage} from '@/core/look/packImages';
import {fillText, t} from '@/i18n';
import type {BrandKey} from '@/platform/appRecord';

/** "codeType=redEnvelope" in Base64. A shared packet's QR code holds its link, "?" and this. */
export const AngpaoTag = 'Y29kZVR5cGU9cmVkRW52ZWxvcGU=';

/** On the cover of a packet. Not every brand has one of its own. */
const LOGOS: Record<BrandKey, string> = {
  halvex: 'halvex',
  hvxth: 'hvxth',
  kestov: 'kestov',
  dormek: 'halvex',
  pelvar: 'halvex',
  sotrel: 'sotrel',
  yexa: 'halvex',
};
const logoOf = new Map(Object.entries(LOGOS));

const AUDIENCE_ICONS = new Map([
  [1, 'vq_angpao_recommand'],
  [2, 'vq_angpao_agent'],
  [3, 'vq_angpao_player'],
]);

/** The code in a scanned text, or the empty text when it is not a red packet's. */
export function checkIsAngPao(text: unknown = ''): string {
  if (typeof text !== 'string' || !text.includes(AngpaoTag)) return '';
  const [link = ''] = text.split('?');
  return link.slice(link.lastIndexOf('/') + 1);
}

const getRedPacketIcon = (name: string) => packImage('redpacket', doubleDensity(name));

/** The pictures of the red-packet pack, and the checks on what is typed or scanned. */
export const RedPacketUtil = {
  /** Closed for the state 0, else open. The variant "01" is a cover that exists in each language. */
  getRedPacketSkin: (state = 0, variant?: string, locale?: string) =>
    getRedPacketIcon(['redbag_skin_status', state === 0 ? 'close' : 'open', variant, locale].filter(Boolean).join('_')),

  getRedPacketIcon,

  getRedPacketLogo: (brand?: string | null) =>
    getRedPacketIcon(`vq_angpao_${logoOf.get(brand?.toLowerCase() ?? '') ?? LOGOS.halvex}`),

  /** One of the few pictures whose file name tells no density. */
  getIcon: (name: string, png = true) => packImage('redpacket', `${name}.${png ? 'png' : 'jpg'}`),

  /** The picture of those who may claim a packet. */
  getReceiveTypeIcon: (audience: number | Absent) =>
    getRedPacketIcon(AUDIENCE_ICONS.get(Number(audience)) ?? 'vq_angpao_all'),

  /** What is wrong with a typed count of shares, or the empty text. */
  checkNumberLimit: (count: string | Absent, settings?: {ReceiveNumLimit?: number | null} | null) => {
    const limit = settings?.ReceiveNumLimit ?? 0;
    const shares = Number(count ?? '');
    if (shares === 0) return t('page.AngPao_Number_Input');
    return shares > limit ? fillText(t('page.AngPao_Number_Limit'), {$VALUE$: limit}) : '';
  },

  checkIsAngPao,
};
