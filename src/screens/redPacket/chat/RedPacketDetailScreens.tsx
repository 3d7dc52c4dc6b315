import type {ReactNode} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {exact} from '@/components/money/amount';
import {inFull, MoneyFormat} from '@/components/money/moneyFormat';
import {PageScroller} from '@/components/page/PageScroller';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {ownerLine} from '@/components/redPacket/angPaoInfo';
import {SKIN_COLOURS} from '@/components/redPacket/skinStyles';
import {getRedPacketStatus, getRedPacketStatusIcon} from '@/components/transactions/redPacketStatus';
import {DateUtil} from '@/core/basics/dateUtil';
import {ChatMessageHelper} from '@/core/chat/chatMessageHelper';
import {CommonStyles} from '@/core/look/commonStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {RootState} from '@/core/store/state';
import {openTransaction} from '@/domain/orders/openTransaction';
import type {RedPacketDetail} from '@/domain/redPacket/redPacketParams';
import {t} from '@/i18n';
import {PacketCell, PacketSum} from '../listParts';
import {ListStyles} from '../listStyles';
import {isLucky} from '../packetKinds';
import {getTransactionFlowNumber, isSender, isUsedUp, summaryOf} from './chatDetailRules';
import {LuckyBadge, RedHead} from './chatParts';

type Summary = {badge?: ReactNode; status?: ReactNode; refund?: string; flowNumber?: string};

const select = ({user: {Code, NickName}}: RootState) => ({Code, NickName});

abstract class DetailScreen extends BaseScreen<'redPacketDetail' | 'redPacketGroupDetail', ReturnType<typeof select>> {
  static select = select;

  private handleTransactionDetail(TransactionFlowNumber: string) {
    openTransaction(this, {TransactionFlowNumber, ActionDate: this.props.params.ActionDate}, 'redPacketDetail');
  }

  protected renderPage({badge, status, refund, flowNumber}: Summary, below?: ReactNode) {
    const {theme, params} = this.props;
    const {txtRedColor, txtThemeColor} = THEME_PALETTES[theme];
    return (
      <View style={CommonStyles.container(theme)}>
        <RedHead
          theme={theme}
          action={t('page.RedBag_Record')}
          onAction={() => this.navPush('redPacketRecord')}
          style={styles.head}
        >
          <View style={CommonStyles.center}>
            <Text numberOfLines={2} style={styles.greeting}>
              {ChatMessageHelper.getRedBagDefault(params.RedPacketName)}
            </Text>
          </View>
        </RedHead>
        <PageScroller>
          <View style={styles.summary}>
            <View style={[ListStyles.across, styles.centred]}>
              <BadgedAvatar avatarId={params.SendAvatarId} avatarImg={params.SendImage} size={42} />
              <Text numberOfLines={2} style={[ListStyles.title(theme), ListStyles.yielding]}>
                {ownerLine({NickName: params.SendFullName})}
              </Text>
              {badge}
            </View>
            {status}
            <PacketSum
              theme={theme}
              currency={params.Currency}
              amount={MoneyFormat.formatMoneyShow(params.TotalAmount, params.Currency)}
            />
            {!!refund && (
              <Text style={[ListStyles.note(theme), styles.line]}>
                {`(${t('page.RedBag_Status_Back')}：${params.Currency ?? ''} `}
                <Text style={{color: txtRedColor}}>{refund}</Text>)
              </Text>
            )}
            {flowNumber !== undefined && (
              <DebouncedTouchable style={styles.link} onPress={() => this.handleTransactionDetail(flowNumber)}>
                <Text style={[styles.linkTitle, {color: txtThemeColor}]}>{t('page.Transfer_Detail')}</Text>
              </DebouncedTouchable>
            )}
          </View>
          {below}
        </PageScroller>
      </View>
    );
  }
}

/** A packet of a one-to-one chat. */
export class RedPacketDetailScreen extends DetailScreen {
  render() {
    const {params} = this.props;
    const isRefunded = params.IsExpire && !Number(params.ReceiveNumber);
    return this.renderPage({
      status: isSender(params, this.props) && <StatusLine packet={params} />,
      refund: isRefunded ? MoneyFormat.formatMoneyShow(params.TotalAmount, params.Currency) : undefined,
      flowNumber: getTransactionFlowNumber(params, this.props) ?? '',
    });
  }
}

export class RedPacketGroupDetailScreen extends DetailScreen {
  render() {
    const {theme, params} = this.props;
    const summary = {
      badge: isLucky(params.RedPackType) && <LuckyBadge />,
      refund:
        params.IsExpire && exact(params.RefundAmount).gt(0) ? inFull(params.RefundAmount, params.Currency) : undefined,
      flowNumber: getTransactionFlowNumber(params, this.props),
    };
    return this.renderPage(
      summary,
      <>
        <Text style={[ListStyles.note(theme), styles.opened]}>{summaryOf(params)}</Text>
        <View style={CommonStyles.line_8(theme)} />
        {params.ReceiveList?.map((receiver, index) => (
          <PacketCell
            key={index}
            theme={theme}
            picture={<BadgedAvatar avatarId={receiver.AvatarId} avatarImg={receiver.AvatarImg} size={42} />}
            title={receiver.FullName}
            date={DateUtil.serverDateFormat(receiver.ReceiveDate)}
            currency={params.Currency}
            amount={MoneyFormat.formatMoneyShow(receiver.ReceiveAmount, params.Currency)}
          />
        ))}
      </>,
    );
  }
}

function StatusLine({packet}: {packet: RedPacketDetail}) {
  const unopened = packet.IsExpire ? StyleConstants.redColor : StyleConstants.grayColor;
  const color = isUsedUp(packet) ? StyleConstants.grassgreenColor : unopened;
  return (
    <View style={[ListStyles.across, styles.centred]}>
      <Image aria-hidden source={getRedPacketStatusIcon(packet)} style={styles.statusIcon} />
      <Text style={[styles.linkTitle, {color}]}>{getRedPacketStatus(packet, false)}</Text>
    </View>
  );
}

const inset = StyleConstants.designSpace_Big;

const styles = StyleSheet.create({
  head: {height: 150},
  greeting: {
    paddingHorizontal: inset,
    fontSize: StyleConstants.textBigger,
    color: SKIN_COLOURS.paleGold,
    textAlign: 'center',
  },
  summary: {gap: 14, paddingHorizontal: inset, paddingTop: 28, paddingBottom: 12},
  centred: {justifyContent: 'center'},
  line: {textAlign: 'center'},
  statusIcon: {width: 20, height: 20},
  link: {alignSelf: 'center', paddingHorizontal: inset, paddingVertical: 6},
  linkTitle: {fontSize: StyleConstants.textNormal},
  opened: {paddingHorizontal: inset, paddingVertical: 10},
});
