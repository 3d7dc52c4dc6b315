import {StyleSheet} from 'react-native';
import {InputField} from '@/components/form/InputField';
import {Page} from '@/components/page/Page';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t} from '@/i18n';
import {showTips} from '../showTips';
import {changeNickName} from './profileCalls';
import {isFitNickname, NICKNAME_LENGTH_MAX} from './profileRules';

/** @unused Changes the nickname alone, under a stricter rule than the profile's. */
export class NicknameScreen extends BaseScreen<'nickname'> {
  private readonly firstName = this.readState().user.NickName;
  private nickname = this.firstName;

  private changeName = (text: string) => void (this.nickname = text);

  private handleChangeName = () => {
    const {dispatch} = this.props;
    if (isFitNickname(this.nickname)) dispatch(changeNickName(this.nickname, () => this.navBack()));
    else dispatch(showTips('PleaseEnterTheCorrectNickname'));
  };

  render() {
    const {theme} = this.props;
    const {barTintColor, txtTipColor} = THEME_PALETTES[theme];
    const confirm = (
      <Text style={[NicknameStyles.nickname_confirm, {color: barTintColor}]}>{t('page.Common_Confirm')}</Text>
    );
    return (
      <Page theme={theme} title={t('page.Common_Nick')} isPlain right={confirm} rightAction={this.handleChangeName}>
        <InputField
          theme={theme}
          title={t('page.Common_Nick')}
          defaultValue={this.firstName}
          maxLength={NICKNAME_LENGTH_MAX}
          onChangeText={this.changeName}
          style={NicknameStyles.nickname_changeinput}
        />
        <Text style={[NicknameStyles.nickname_text, {color: txtTipColor}]}>{t('page.SetName')}</Text>
      </Page>
    );
  }
}

const NicknameStyles = StyleSheet.create({
  nickname_confirm: {paddingHorizontal: 15, fontSize: StyleConstants.textBig},
  nickname_changeinput: {marginHorizontal: 15},
  nickname_text: {marginHorizontal: 15, marginTop: 20, fontSize: 14},
});
