import {FastTopUpBody, ProvenTopUpBody, QrTopUpBody, WithdrawalBody} from './orderBodies';
import {isSuccessful} from './orderKinds';
import {OrderScreen} from './OrderScreen';

export class TransferOutStatusScreen extends OrderScreen {
  protected readonly routeName = 'transferOutStatus';

  protected renderLines() {
    return <WithdrawalBody theme={this.props.theme} order={this.props.params} />;
  }
}

export class TransferBankStatusScreen extends OrderScreen {
  protected readonly routeName = 'transferBankStatus';

  protected renderLines() {
    return <ProvenTopUpBody theme={this.props.theme} order={this.props.params} showsAccount />;
  }
}

export class TransferScanStatusScreen extends OrderScreen {
  protected readonly routeName = 'transferScanStatus';

  protected renderLines() {
    return <ProvenTopUpBody theme={this.props.theme} order={this.props.params} showsAccount={false} />;
  }
}

export class TransferFastStatusScreen extends OrderScreen {
  protected readonly routeName = 'transferFastStatus';

  protected gapAboveButtons() {
    const {params} = this.props;
    if (!isSuccessful(params)) return super.gapAboveButtons();
    return params.FailReason ? 0 : 20;
  }

  protected renderLines() {
    return <FastTopUpBody theme={this.props.theme} order={this.props.params} />;
  }
}

export class TransferQRInStatusScreen extends OrderScreen {
  protected readonly routeName = 'transferQRInStatus';

  protected renderLines() {
    return <QrTopUpBody theme={this.props.theme} order={this.props.params} />;
  }
}
