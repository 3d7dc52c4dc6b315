import type {ReactNode} from 'react';
import {View} from 'react-native';
import {Page} from '@/components/page/Page';
import {isOneOf} from '@/components/transactions/codeTable';
import {ORDER_STATUS} from '@/components/transactions/orderStatus';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {AppButton} from '@/core/look/AppButton';
import {THEME_PALETTES} from '@/core/look/palettes';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Failure, RequestDescription} from '@/core/network/callApi';
import {callWithOrderToken} from '@/core/network/orderToken';
import {PressGuard} from '@/core/network/PressGuard';
import {showFailure, type QUIETLY} from '@/core/network/showFailure';
import {ask} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {forgetReadings} from '@/core/readings/Reading';
import {openServicePage, ServicePage} from '@/core/service/customerService';
import {ServiceContactButton} from '@/core/service/ServiceContactButton';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {presentFields} from '@/core/store/presentFields';
import {openTransaction} from '@/domain/orders/openTransaction';
import type {OrderDetail, OrderParams} from '@/domain/orders/orderParams';
import {shownOrder, type OrderRoute} from '@/domain/orders/orderRouting';
import {queriesFor, readOrder} from '@/domain/orders/readOrder';
import {t} from '@/i18n';
import {actionsOf, lockOf, offersService, ORDER_KINDS, type Cancelling} from './orderKinds';
import {OrderNumberCard} from './OrderNumberCard';
import {OrderStatusCard} from './OrderStatusCard';
import {OrderStatusStyles as styles} from './orderStatusStyles';

/**
 * The page of one order. It is read again only when it has changed. `ORDER_KINDS` has each route's rules.
 *
 * An order is no `Reading`: its page opens with it and keeps it, since no part of it can show as unknown; and whether it
 * still runs decides by which of two questions it is found.
 */
export abstract class OrderScreen<State extends object = object> extends BaseScreen<OrderRoute, object, State> {
  protected abstract readonly routeName: OrderRoute;
  protected readonly guard = new PressGuard(this.props.dispatch);
  /** The order has been cancelled or proven, and the page is about to go. */
  protected isSettled = false;

  /** What stands between the two cards and the buttons. */
  protected abstract renderLines(): ReactNode;

  protected renderNotice(): ReactNode {
    return null;
  }

  /** Stands above the other buttons. */
  protected renderSubmit(): ReactNode {
    return null;
  }

  protected isBusy() {
    return this.isSettled || this.guard.isHeld;
  }

  /** For the user's own step. Unlike the platform's, it brings no notice to the lists below. */
  protected settle() {
    this.isSettled = true;
    emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);
  }

  private handleApplyCancel(cancelling: Cancelling) {
    if (!this.isBusy()) ask(this, t(cancelling.question), () => this.cancel(cancelling));
  }

  private cancel({api, fields, noRepeat, refunds}: Cancelling) {
    if (this.isBusy()) return;
    const {Id} = this.props.params;
    const success = () => {
      this.settle();
      if (refunds) this.props.dispatch(forgetReadings());
      Toast.showSuccess({title: t('page.Common_Cancel_Success'), callback: () => this.navPop()});
    };
    const isCancelled = ({Status}: OrderDetail) => isOneOf(Status, ORDER_STATUS.cancelled);
    this.change({api, body: JSON.stringify({Id, ...fields}), noRepeat, success}, isCancelled, success);
  }

  /**
   * Sends what changes the order. A failure may mean that the answer was lost, or that it was lost before and the change
   * is refused a second time, so the order itself tells whether it is done.
   */
  protected change(
    request: RequestDescription,
    isDone: (order: OrderDetail) => boolean,
    then: (order: OrderDetail) => void,
  ) {
    this.guard.run((dispatch) => {
      const failCatch = (failure: Failure) => {
        const success = (order?: OrderDetail | null) => {
          if (order && isDone(order)) return then(order);
          showFailure(failure);
          if (order) this.showChanges(presentFields(shownOrder(order)));
        };
        // The page must not stay behind what may have been done: the user would pay for an order that is cancelled.
        const lookLater = () => {
          showFailure(failure);
          emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED);
        };
        dispatch(readOrder(queriesFor(this.props.params), {success, failCatch: lookLater}));
      };
      dispatch(callWithOrderToken({...request, failCatch}));
    });
  }

  protected showChanges(changes: OrderParams) {
    this.navUpdate(changes);
  }

  /** What the user is just doing with the order tells by itself how it ends. */
  private readonly readUnnoticed = (quietly: typeof QUIETLY) => {
    if (this.isSettled) return;
    const success = (order?: OrderDetail | null) =>
      order && !this.isBusy() && this.showChanges(presentFields(shownOrder(order)));
    const queries = queriesFor(this.props.params);
    this.props.dispatch(readOrder(queries, {...quietly, success}, {tokenFailCatch: quietly.failCatch}));
  };

  private handleTransferDetail(TransactionFlowNumber: string) {
    const {fromPage = this.routeName} = ORDER_KINDS[this.routeName];
    openTransaction(this, {TransactionFlowNumber, ActionDate: this.props.params.CreationDate}, fromPage);
  }

  private readonly handleContactService = () => {
    if (this.isSettled) return;
    const {Currency, OrderCode, Status} = this.props.params;
    const order = {
      Currency: Currency ?? undefined,
      OrderCode: OrderCode ?? undefined,
      OrderStatus: Status ?? undefined,
    };
    this.props.dispatch(openServicePage(ServicePage.CHAT, order));
  };

  private renderButtons(isFixed: boolean) {
    const {theme, params} = this.props;
    const {cancelling, flowNumber} = actionsOf(ORDER_KINDS[this.routeName], params);
    if (!cancelling && !flowNumber) return null;
    const {lineColor_01, themeColor} = THEME_PALETTES[theme];
    return (
      <View style={isFixed ? styles.fixedButtons : styles.buttons(this.gapAboveButtons())}>
        {this.renderSubmit()}
        {cancelling && (
          <AppButton
            theme={theme}
            title={t(cancelling.title)}
            color={lineColor_01}
            titleStyle={{color: themeColor}}
            onPress={() => this.handleApplyCancel(cancelling)}
          />
        )}
        {!!flowNumber && (
          <AppButton
            theme={theme}
            title={t('page.Transfer_Detail')}
            onPress={() => this.handleTransferDetail(flowNumber)}
          />
        )}
      </View>
    );
  }

  protected gapAboveButtons() {
    return 40;
  }

  render() {
    const {theme, params: order} = this.props;
    const {type, method, title, showsLabel, fixesButtons} = ORDER_KINDS[this.routeName];
    const isFixed = Boolean(fixesButtons) && !DeviceInfo.isPad;
    const buttons = this.renderButtons(isFixed);
    const service = offersService(order) && (
      <View style={styles.service}>
        <ServiceContactButton theme={theme} isNav callback={this.handleContactService} />
      </View>
    );
    return (
      <Page
        theme={theme}
        title={order.isHistory ? t('page.Order_Detail') : title(order)}
        right={service}
        rightStyle={service && styles.serviceArea}
        isPlain
        header={this.renderNotice()}
        footer={isFixed && buttons}
        bodyStyle={styles.body}
      >
        <OrderStatusCard
          theme={theme}
          title={title(order)}
          type={type}
          method={method}
          Status={order.Status}
          IsLock={lockOf(order)}
        />
        <OrderNumberCard
          theme={theme}
          orderNumber={order.OrderCode}
          orderTime={order.ApplyDate}
          adjustmentNumber={order.AdjustmentNumber}
          label={showsLabel ? order.OrderLabel : undefined}
        />
        {this.renderLines()}
        {!isFixed && buttons}
        <AccountWatcher onChange={this.readUnnoticed} />
      </Page>
    );
  }
}
