import {copyText} from '@/components/clipboard/copyText';
import {ICONS} from '@/core/look/icons';
import type {BaseScreen} from '@/core/navigation/BaseScreen';
import type {SharedAngPao} from '@/domain/redPacket/linkPackets';
import {t} from '@/i18n';

declare module '@/core/navigation/params' {
  interface RouteParams {
    redShareQRCode: SharedAngPao;
  }
}

export type WayToShare = {icon: string; title: string; onPress: () => void};

/** As a link, as a QR card and as a short code. */
export function waysToShare(
  screen: Pick<BaseScreen, 'navPush'>,
  packet: SharedAngPao,
  showCode: () => void,
): WayToShare[] {
  const copyLink = () => void copyText(packet.Url ?? '', t('page.AngPao_Link_Copy_Success'));
  return [
    {icon: ICONS.vq_copy, title: t('page.Common_Copy_Line'), onPress: copyLink},
    {icon: ICONS.vq_menu_code, title: t('page.Common_Code'), onPress: () => screen.navPush('redShareQRCode', packet)},
    {icon: ICONS.vq_redbag_shortcode, title: t('page.Red_Share_ShortCode'), onPress: showCode},
  ];
}
