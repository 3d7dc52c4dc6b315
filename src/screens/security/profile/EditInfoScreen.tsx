import {createRef} from 'react';
import {CountedInput} from '@/components/form/CountedInput';
import {InputField} from '@/components/form/InputField';
import {Page} from '@/components/page/Page';
import {ActionSheet, type ActionSheetHandle} from '@/components/sheets/ActionSheet';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {AppButton} from '@/core/look/AppButton';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Failure} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import type {RootState} from '@/core/store/state';
import {chooseAvatar, withPictureSource} from '@/domain/pictures/choosePictures';
import {picturePart} from '@/domain/pictures/compressImage';
import {doUserInfoGet} from '@/domain/user/accountCalls';
import {t} from '@/i18n';
import {EditInfoStyles} from './editInfoStyles';
import {doAvatarUpload, doInfoEdit} from './profileCalls';
import {ProfileHead} from './ProfileHead';
import {refusalTitle} from './profileRules';

const NAME_LENGTH_MAX = 16;
const SIGNATURE_LENGTH_MAX = 50;
const AVATAR_CHOICES = {system: 0, photo: 1};

const select = ({user}: RootState) => ({NickName: user.NickName, SignatureInfo: user.SignatureInfo});

/** The user's avatar, nickname and signature. */
export class EditInfoScreen extends BaseScreen<'editInfo', ReturnType<typeof select>, {hasName: boolean}> {
  static select = select;

  state = {hasName: !!this.props.NickName};
  /** What the user has not touched follows the account, which may have been changed on another device. */
  private readonly typed: {PlayerName?: string; SignatureInfo?: string} = {};
  private readonly avatarSheet = createRef<ActionSheetHandle>();
  private isCamera = false;

  componentDidMount() {
    this.props.dispatch(doUserInfoGet());
  }

  private profile() {
    const {NickName, SignatureInfo} = this.props;
    return {PlayerName: NickName, SignatureInfo, ...this.typed};
  }

  private changeName = (text: string) => {
    this.typed.PlayerName = text;
    const hasName = !!text.trim();
    if (hasName !== this.state.hasName) this.setState({hasName});
  };

  private changeSignature = (text: string) => void (this.typed.SignatureInfo = text);

  private offerAvatars = () => {
    if (!this.isCamera) this.avatarSheet.current?.show();
  };

  private chooseSource = (_: unknown, index: number) => {
    if (index === AVATAR_CHOICES.system) this.navPush('avatar');
    if (index === AVATAR_CHOICES.photo) withPictureSource(this, 'album', this.takePhoto);
  };

  private takePhoto = () => void this.uploadPhoto().catch(() => tell(this, {title: t('page.Image_Type_Tips')}));

  private async uploadPhoto() {
    this.isCamera = true;
    const photo = await chooseAvatar().finally(() => (this.isCamera = false));
    const part = photo && (await picturePart(photo, `Avatar_${Date.now()}.jpg`));
    if (part && this.isOnTop()) this.props.dispatch(doAvatarUpload(part));
  }

  private handleInfoEdit = () => {
    const success = () => Toast.showSuccess({title: t('page.Common_Edit_Success'), callback: () => this.navPop()});
    const {PlayerName, SignatureInfo} = this.profile();
    this.props.dispatch(doInfoEdit({SignatureInfo, PlayerName: PlayerName.trim()}, success, this.showRefusal));
  };

  private showRefusal = (failure: Failure) => {
    const title = refusalTitle(failure);
    if (title) tell(this, {title});
    else showFailure(failure);
  };

  render() {
    const {theme, NickName} = this.props;
    const {PlayerName, SignatureInfo} = this.profile();
    return (
      <Page theme={theme} title={NickName}>
        <ProfileHead theme={theme} onAvatar={this.offerAvatars} />
        <Text style={EditInfoStyles.ei_title(theme)}>{t('page.Common_Name')}</Text>
        <InputField
          theme={theme}
          aria-label={t('page.Common_Name')}
          placeholder={t('page.SetName')}
          defaultValue={PlayerName}
          maxLength={NAME_LENGTH_MAX}
          fixReg={INPUT_PATTERNS.spaceTrim}
          hasLine={false}
          onChangeText={this.changeName}
          style={EditInfoStyles.ei_input(theme)}
        />
        <Text style={EditInfoStyles.ei_title(theme)}>{t('page.Common_Signature')}</Text>
        <CountedInput
          theme={theme}
          label={t('page.Common_Signature')}
          placeholder={t('page.Please_Signature')}
          defaultValue={SignatureInfo}
          maxLength={SIGNATURE_LENGTH_MAX}
          onChangeText={this.changeSignature}
        />
        <AppButton
          theme={theme}
          title={t('page.Common_Done')}
          type={this.state.hasName ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
          onPress={this.handleInfoEdit}
          style={EditInfoStyles.ei_btn}
        />
        <ActionSheet
          ref={this.avatarSheet}
          theme={theme}
          actions={[t('page.Common_Avatar_System'), t('page.Common_Avatar_Photo')]}
          bottomTitle={t('page.Common_Cancel')}
          callback={this.chooseSource}
        />
      </Page>
    );
  }
}
