import {createRef, type ReactNode} from 'react';
import {ImageViewer} from '@/components/images/ImageViewer';
import {ProofPicker} from '@/components/images/ProofCard';
import type {ActionSheetHandle} from '@/components/sheets/ActionSheet';
import {isOneOf} from '@/components/transactions/codeTable';
import {ORDER_STATUS} from '@/components/transactions/orderStatus';
import {AppButton} from '@/core/look/AppButton';
import {API_PATHS} from '@/core/network/apiPaths';
import type {FormFields, RequestDescription} from '@/core/network/callApi';
import {callWithOrderToken} from '@/core/network/orderToken';
import {tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {presentFields} from '@/core/store/presentFields';
import type {OrderDetail, OrderParams} from '@/domain/orders/orderParams';
import {awaitsProof, type OrderRoute} from '@/domain/orders/orderRouting';
import {picturePart} from '@/domain/pictures/compressImage';
import {PhotoSheet} from '@/domain/pictures/PhotoSheet';
import {ownText, t} from '@/i18n';
import type {Picture} from '@/platform/media/pictures.types';
import {reportError} from '@/platform/services/crashReports';
import {labelOf} from '../labelsAndLimits';
import {OwnAccountNotice} from '../OwnAccountNotice';
import {earlierOrderText} from './earlierOrderText';
import {ReceivingBank} from './orderBodies';
import {Line} from './orderLines';
import {OrderScreen} from './OrderScreen';
import {OrderStatusStyles} from './orderStatusStyles';

const UNTURNED = 0;

/** The address of a proof can follow later. */
const isProven = ({TransactionVoucher, Status}: OrderDetail) =>
  Boolean(TransactionVoucher) || isOneOf(Status, [...ORDER_STATUS.submitted, ...ORDER_STATUS.queued]);

type State = {
  picture?: Picture;
  /** The order's QR code, while it is shown. */
  qrImage?: string;
};

/** An order that waits for the picture of its payment. */
abstract class ProofUploadScreen extends OrderScreen<State> {
  state: State = {};

  protected abstract readonly checksEnding: boolean;
  /** Shows the order once it awaits no proof. */
  protected abstract readonly provenRoute: OrderRoute;
  private readonly sheet = createRef<ActionSheetHandle>();
  private isReducing = false;

  componentDidMount() {
    const {params} = this.props;
    if (params.isEarlier)
      tell(this, {title: earlierOrderText(params), content: ownText('earlierOrderAdvice'), isCenter: true});
  }

  protected abstract renderBank(): ReactNode;

  /** What the form carries behind the picture. */
  protected moreFields(): FormFields {
    return {};
  }

  /** What the result page learns from the server's answer. */
  protected abstract readAnswer(answer: unknown): OrderParams;

  protected isBusy() {
    return this.isReducing || super.isBusy();
  }

  protected showChanges(changes: OrderParams) {
    if (awaitsProof(changes)) super.showChanges(changes);
    else if (this.isOnTop()) this.navReplace(this.provenRoute, {...this.props.params, ...changes});
  }

  private readonly handleUpload = async () => {
    const {picture} = this.state;
    if (!picture || this.isBusy()) return;
    this.isReducing = true;
    const files = await picturePart(picture, picture.name).catch(reportError);
    this.isReducing = false;
    if (!files) return Toast.showError({title: t('page.Common_Upload_Fail')});

    const {params} = this.props;
    const confirm = (changes: OrderParams) => {
      this.settle();
      this.navReplace('transferStatus', {...params, ...changes});
    };
    const request: RequestDescription = {
      api: API_PATHS.API_BANK_IN_UPLOAD,
      isFormData: true,
      body: {Id: params.Id, RotateFlipType: UNTURNED, files, ...this.moreFields()},
      success: (answer) => confirm(this.readAnswer(answer)),
    };
    this.change(request, isProven, confirm);
  };

  protected renderLines() {
    const {theme} = this.props;
    return (
      <>
        {this.renderBank()}
        <Line theme={theme} label={labelOf('page.Common_Proof01')} />
        <ProofPicker
          theme={theme}
          path={this.state.picture?.path}
          style={OrderStatusStyles.line}
          onPress={() => this.isBusy() || this.sheet.current?.show()}
        />
        <PhotoSheet
          ref={this.sheet}
          screen={this}
          checksEnding={this.checksEnding}
          onPicture={(picture) => this.setState({picture})}
        />
      </>
    );
  }

  protected renderSubmit() {
    return (
      <AppButton
        theme={this.props.theme}
        title={t('page.Common_Submit')}
        type={this.state.picture ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
        onPress={() => void this.handleUpload()}
      />
    );
  }
}

export class TransferBankUploadScreen extends ProofUploadScreen {
  protected readonly routeName = 'transferBankUpload';
  protected readonly provenRoute = 'transferBankStatus';
  protected readonly checksEnding = true;

  protected moreFields() {
    return {Currency: this.props.params.Currency};
  }

  protected readAnswer(addresses: unknown) {
    const first: unknown = Array.isArray(addresses) && addresses[0];
    return {Url: typeof first === 'string' ? first : ''};
  }

  protected renderNotice() {
    return <OwnAccountNotice theme={this.props.theme} />;
  }

  protected renderBank() {
    return <ReceivingBank theme={this.props.theme} order={this.props.params} showsAccount hasCopy />;
  }
}

export class TransferScanUploadScreen extends ProofUploadScreen {
  protected readonly routeName = 'transferScanUpload';
  protected readonly provenRoute = 'transferScanStatus';
  protected readonly checksEnding = false;

  protected readAnswer(answer: unknown) {
    return typeof answer === 'object' && !Array.isArray(answer) ? presentFields(answer) : {};
  }

  private readonly handleQrCode = () => {
    if (this.isBusy()) return;
    const request = {
      api: API_PATHS.API_SCAN_CODE_GET,
      body: JSON.stringify({FlowNumber: this.props.params.OrderCode}),
      success: (qrImage: string | null) => qrImage && this.isOnTop() && this.setState({qrImage}),
    };
    this.guard.run((dispatch) => dispatch(callWithOrderToken(request)));
  };

  protected renderBank() {
    const {theme, params} = this.props;
    const {qrImage} = this.state;
    return (
      <>
        <ReceivingBank
          theme={theme}
          order={params}
          showsAccount={false}
          hasAction
          isScan
          callback={this.handleQrCode}
        />
        <ImageViewer
          isCode
          modalVisible={!!qrImage}
          imageData={qrImage}
          close={() => this.setState({qrImage: undefined})}
        />
      </>
    );
  }
}
