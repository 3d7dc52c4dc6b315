import type {Absent} from '@/components/money/amount';
import {inFull} from '@/components/money/moneyFormat';
import {sameCode} from '@/components/transactions/codeTable';
import {API_PATHS} from '@/core/network/apiPaths';
import type {RedPacketRecordRow} from '@/domain/redPacket/redPacketParams';
import {t} from '@/i18n';
import {PacketKind} from '../packetKinds';
import {isUsedUp} from './chatDetailRules';

type RowTexts = {title: string | Absent; amount: string; date: string | Absent; status?: string; isVoid?: boolean};

const receivedRow = (row: RedPacketRecordRow, currency: string): RowTexts => ({
  title: row.FullName,
  amount: inFull(row.ReceiveAmount, currency),
  date: row.ReceiveDate,
});

function sentRow(row: RedPacketRecordRow, currency: string): RowTexts {
  const unexpired = isUsedUp(row) ? t('page.RedBag_Status_None') : '';
  return {
    title: t(sameCode(row.RedPackType, PacketKind.regular) ? 'page.RedBag_Normal' : 'page.RedBag_Random'),
    amount:
      (sameCode(row.Number, 1) ? '' : `${inFull(row.ReceiveAmount ?? 0, currency)}/`) +
      inFull(row.TotalAmount, currency),
    date: row.CreationDate,
    status: `${row.IsExpire ? t('page.RedBag_Status_Expired') : unexpired} ${row.ReceiveNumber ?? 0}/${row.Number ?? 0}`,
    isVoid: Boolean(row.IsExpire),
  };
}

export const SIDES = {
  received: {
    api: API_PATHS.API_RED_BAG_MY_RECEIVE_RECORD,
    count: 'page.RedBag_Receive_Count',
    textsOf: receivedRow,
  },
  sent: {
    api: API_PATHS.API_RED_BAG_MY_SEND_RECORD,
    count: 'page.RedBag_Send_Count',
    textsOf: sentRow,
  },
} as const;

export type Side = keyof typeof SIDES;
