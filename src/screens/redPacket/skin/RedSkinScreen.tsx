import {StyleSheet} from 'react-native';
import {SKIN_RATE_CONTENT, SkinStyles} from '@/components/redPacket/skinStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t} from '@/i18n';
import {PacketPage, SkinStage} from './PacketPage';
import {ClosedSkin, Greeting, OpenBadge, Owner, selectIssuer, type Issuer} from './skinParts';

declare module '@/core/navigation/params' {
  interface RouteParams {
    redSkin: {BlessingWords: string};
  }
}

/** Shows the issuer how the closed packet will look. */
export class RedSkinScreen extends BaseScreen<'redSkin', Issuer> {
  static select = selectIssuer;

  render() {
    const {theme, params, NickName, AvatarId, AvatarImg} = this.props;
    return (
      <PacketPage theme={theme} title={t('page.Red_Skin')}>
        <SkinStage style={styles.stage}>
          <ClosedSkin>
            <Greeting text={params.BlessingWords} fontSize={24} height={88 * SKIN_RATE_CONTENT} />
            <OpenBadge />
            <Owner packet={{NickName, AvatarId, AvatarImg}} style={SkinStyles.skin_bottom_row} />
          </ClosedSkin>
        </SkinStage>
      </PacketPage>
    );
  }
}

const styles = StyleSheet.create({stage: {paddingTop: 50}});
