import {isAbsent} from '@/components/money/amount';
import {MoneyFormat} from '@/components/money/moneyFormat';
import {sameCode, type Code} from '@/components/transactions/codeTable';
import type {RedPacketDetail} from '@/domain/redPacket/redPacketParams';
import {fillText, t} from '@/i18n';

export type Viewer = {Code: string; NickName: string};

/** Two users may bear one name, so it decides only where the server gives no id. */
const isViewer = (viewer: Viewer, id: Code, name: string | null | undefined) =>
  isAbsent(id) || id === '' ? name === viewer.NickName : sameCode(id, viewer.Code);

export const isSender = (packet: RedPacketDetail, viewer: Viewer) =>
  isViewer(viewer, packet.SendUserId, packet.SendFullName);

/** The transaction of the viewer's part in the packet; undefined when they had none. */
export function getTransactionFlowNumber(packet: RedPacketDetail, viewer: Viewer): string | undefined {
  if (isSender(packet, viewer)) return packet.SendTransactionFlowNumber ?? '';
  const share = packet.ReceiveList?.filter(({UserId, FullName}) => isViewer(viewer, UserId, FullName)).at(-1);
  return share && (share.ReceiveTransactionFlowNumber ?? '');
}

export const isUsedUp = (packet: Pick<RedPacketDetail, 'Number' | 'ReceiveNumber'>) =>
  sameCode(packet.ReceiveNumber, packet.Number);

/** How much of a group's packet has been opened. */
export function summaryOf(packet: RedPacketDetail): string {
  const count = packet.Number ?? 0;
  const received = MoneyFormat.formatMoneyShow(packet.ReceiveAmount ?? 0, packet.Currency);
  const total = MoneyFormat.formatMoneyShow(packet.TotalAmount, packet.Currency);
  const opened = {
    REG_BAG_NUMBER: `${packet.ReceiveNumber ?? 0}/${count}`,
    RED_BAG_AMOUNT: `${packet.Currency ?? ''} ${received}/${total}`,
  };
  if (packet.IsExpire && !isUsedUp(packet)) return fillText(t('page.RedBag_Expire'), opened);
  if (packet.ReceiveList?.length) return fillText(t('page.RedBag_RECEIVE'), opened);
  return fillText(t('page.RedBag_RECEIVE_WAIT'), {REG_BAG_NUMBER: count});
}
