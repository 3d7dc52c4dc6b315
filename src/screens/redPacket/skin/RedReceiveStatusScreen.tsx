import {LinearGradient} from 'expo-linear-gradient';
import {CommonStyles} from '@/core/look/commonStyles';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t} from '@/i18n';
import {ClosedSkin, Greeting, OpenBadge, Owner, selectIssuer, type Issuer} from './skinParts';
import {STATUS_HEAD_HEIGHT, StatusSkinStyles} from './statusSkinStyles';

const WARM = [
  'rgb(255,243,225)',
  'rgb(255,226,201)',
  'rgb(229,179,144)',
  'rgb(245,209,179)',
  'rgb(255,212,171)',
] as const;

/** @unused A closed packet of the user's own, only to be looked at. */
export class RedReceiveStatusScreen extends BaseScreen<'redReceiveStatus', Issuer> {
  static select = selectIssuer;

  render() {
    const {NickName, AvatarId, AvatarImg} = this.props;
    return (
      <LinearGradient colors={WARM} style={CommonStyles.center}>
        <ClosedSkin style={StatusSkinStyles.skin}>
          <Greeting text={t('page.Red_Info_Default')} height={STATUS_HEAD_HEIGHT} />
          <OpenBadge style={StatusSkinStyles.open} fontSize={27} />
          <Owner isRow size={32} packet={{NickName, AvatarId, AvatarImg}} style={StatusSkinStyles.bottom} />
        </ClosedSkin>
      </LinearGradient>
    );
  }
}
