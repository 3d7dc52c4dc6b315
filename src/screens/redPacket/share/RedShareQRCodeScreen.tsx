import {createRef} from 'react';
import {StyleSheet, type ViewInstance} from 'react-native';
import {CapturedCard} from '@/components/images/CapturedCard';
import {ICONS} from '@/core/look/icons';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {doAboutProtocolGet, protocolOf} from '@/domain/agreement/protocolText';
import {askAndSaveCard} from '@/domain/pictures/saveCard';
import {t} from '@/i18n';
import {IS_SHORT_PHONE, PacketPage, SkinStage} from '../skin/PacketPage';
import {RoundButton} from '../skin/skinParts';
import {QrShareCard} from './QrShareCard';

const CARD_TEXT = 10;

/** A packet as a card with its QR code, to be shown or saved to the album. */
export class RedShareQRCodeScreen extends BaseScreen<'redShareQRCode', object, {tips: string}> {
  state = {tips: ''};
  private readonly card = createRef<ViewInstance>();

  componentDidMount() {
    this.props.dispatch(
      doAboutProtocolGet(protocolOf(CARD_TEXT), {loading: false, success: (tips) => this.setState({tips})}),
    );
  }

  render() {
    const {theme, params} = this.props;
    return (
      <PacketPage theme={theme} title={t('page.Red_Share_QRCode')}>
        <SkinStage style={!IS_SHORT_PHONE && styles.stage}>
          <CapturedCard ref={this.card}>
            <QrShareCard theme={theme} packet={params} tips={this.state.tips} />
          </CapturedCard>
          <RoundButton
            icon={ICONS.vq_func_image}
            title={t('page.Common_Code_Save')}
            onPress={() => askAndSaveCard(this, this.card.current)}
          />
        </SkinStage>
      </PacketPage>
    );
  }
}

const styles = StyleSheet.create({stage: {paddingTop: 50, paddingBottom: 20, gap: 20}});
