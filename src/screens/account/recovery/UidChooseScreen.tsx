import {View} from 'react-native';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {AppButton} from '@/core/look/AppButton';
import {StyleConstants} from '@/core/look/styleConstants';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t} from '@/i18n';
import {AccountPage} from '../AccountPage';
import {FoundAccountRow} from './FoundAccountRow';
import {RecoveryType} from './recoveryParams';
import {UidChooseStyles} from './uidChooseStyles';

const PASSWORD_TEXTS = {
  title: 'page.Login_Password_Reset',
  tip: 'page.Login_UID_Choose02',
  button: 'page.Login_Password_Reset',
} as const;
const UID_TEXTS = {title: 'page.Login_UID_Choose', tip: 'page.Login_UID_Choose01', button: 'page.Common_Next'} as const;

/** Which of the accounts that share the proved contact is meant. */
export class UidChooseScreen extends BaseScreen<'uidChoose', object, {currentIndex: number}> {
  state = {currentIndex: 0};

  private readonly isForPassword = this.props.params.type === RecoveryType.PASSWORD;

  private get selInfo() {
    return this.props.params.uidArr[this.state.currentIndex];
  }

  private goOn = () => {
    const {smsInfo, callback} = this.props.params;
    const userInfo = this.selInfo;
    if (!userInfo) return;
    if (this.isForPassword) this.navPush('passwordSet', {userInfo, smsInfo, callback});
    else this.navReset('login', {uid: userInfo.UID});
  };

  render() {
    const {theme, params} = this.props;
    const {title, tip, button} = this.isForPassword ? PASSWORD_TEXTS : UID_TEXTS;
    return (
      <AccountPage theme={theme} title={t(title)} leftBySystem>
        <NoticeBar theme={theme} space={StyleConstants.designSpace_Big} detail={t(tip)} />
        <View role="radiogroup" aria-label={t(tip)}>
          {params.uidArr.map((account, index) => (
            <FoundAccountRow
              key={index}
              theme={theme}
              account={account}
              isSelected={index === this.state.currentIndex}
              hasLine={index < params.uidArr.length - 1}
              onPress={() => this.setState({currentIndex: index})}
            />
          ))}
        </View>
        <AppButton
          theme={theme}
          title={t(button)}
          type={this.selInfo ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
          onPress={this.goOn}
          style={UidChooseStyles.button}
        />
      </AccountPage>
    );
  }
}
