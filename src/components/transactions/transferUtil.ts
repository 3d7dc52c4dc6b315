import {getOrderIcon} from './orderIcons';
import {getStatus, getStatusColor, getStatusIcon} from './orderStatus';
import {getType} from './orderTitles';
import {getTransferNick, getTransferPayeeNick, getTransferPayNick} from './partyLabels';
import {getTransferIcon} from './recordIcons';
import {getCreditTransferType} from './records';
import {getTransferType} from './recordTitles';
import {getRedPacketStatus, getRedPacketStatusIcon} from './redPacketStatus';
import {getOrderAmount, getTransferAmount} from './signedAmounts';
import {getTimeStamp} from './timeStamp';

/** How orders, transaction records and red packets are shown, wherever they appear. */
export const TransferUtil = {
  getType,
  getStatus,
  getStatusColor,
  getStatusIcon,
  getOrderIcon,
  getOrderAmount,

  getTransferType,
  getTransferIcon,
  getTransferAmount,
  getTransferNick,
  getTransferPayNick,
  getTransferPayeeNick,
  getCreditTransferType,

  getRedPacketStatus,
  getRedPacketStatusIcon,

  getTimeStamp,
};
