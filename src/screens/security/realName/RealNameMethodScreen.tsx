import {Page} from '@/components/page/Page';
import {SettingRow} from '@/components/rows/SettingRow';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {tell} from '@/core/overlay/alerts';
import {t} from '@/i18n';
import {RealNameStyles} from './realNameStyles';

/** Where every verification begins: by a bank account, or by another account that is verified. */
export class RealNameMethodScreen extends BaseScreen<'realNameMethod'> {
  private openByBank = () => this.navPush('realNameAuth', {type: this.props.params.type});

  /** The code goes to the other account, so the user's own contacts do not matter. */
  private openByUid = () => {
    const isOff = this.readState().app.VerifyConfig?.RealNameVerification?.EnableType === 0;
    if (isOff) tell(this, {title: t('page.LoginFailTips')});
    else this.navPush('realNameAuthUID', {type: this.props.params.type});
  };

  render() {
    const {theme} = this.props;
    const title = t('page.Real_Name_Verification');
    return (
      <Page theme={theme} title={title} bodyStyle={RealNameStyles.rn_body}>
        <SettingRow theme={theme} top={8} title={title} hasLine={false} callback={this.openByBank} />
        <Text style={RealNameStyles.rn_tip(theme)}>{t('page.Real_Name_Tip03')}</Text>
        <SettingRow theme={theme} title={t('page.Real_Name_Global')} hasLine={false} callback={this.openByUid} />
        <Text style={RealNameStyles.rn_tip(theme)}>{t('page.Real_Name_Tip04')}</Text>
      </Page>
    );
  }
}
