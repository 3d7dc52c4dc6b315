import {Image} from 'react-native';
import {Page} from '@/components/page/Page';
import {DateUtil} from '@/core/basics/dateUtil';
import {AppButton} from '@/core/look/AppButton';
import {IMAGES} from '@/core/look/images';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t} from '@/i18n';
import {wayBack} from './realNameRules';
import {RealNameStyles as styles} from './realNameStyles';

/** Says that an application waits for its review, or that it has failed. */
export class RealNameStatusScreen extends BaseScreen<'realNameStatus'> {
  private readonly time = this.props.params.ApplyDate || DateUtil.dateFormat(new Date(), 'yyyy-MM-dd hh:mm:ss');

  private leave = () => {
    const target = wayBack(this.props.params);
    if (target === 'top') this.navToTop();
    else this.navBackTo(target);
  };

  render() {
    const {theme} = this.props;
    const {RealName} = this.props.params;
    const note = [styles.rn_label(theme), styles.rn_status_txt];
    return (
      <Page
        theme={theme}
        title={t('page.Real_Name_Verification')}
        left={RealName ? true : undefined}
        isPlain
        bodyStyle={styles.rn_status}
      >
        <Image
          aria-hidden
          source={RealName ? IMAGES.vq_status_wait : IMAGES.vq_status_fail}
          style={styles.rn_status_icon}
        />
        {!RealName && <Text style={styles.rn_red(theme)}>{t('page.Common_Fail')}</Text>}
        <Text style={[styles.rn_text(theme), styles.rn_status_txt]}>
          {t(RealName ? 'page.Real_Name_Wait' : 'page.Real_Name_Failed')}
        </Text>
        {!!RealName && <Text style={note}>{`${t('page.Real_Name01')}：${RealName}`}</Text>}
        <Text style={note}>{`${t('page.Common_Time')}: ${this.time}`}</Text>
        <AppButton
          theme={theme}
          title={t(RealName ? 'page.Common_Confirm' : 'page.Common_Done')}
          onPress={this.leave}
          style={styles.rn_status_btn}
        />
      </Page>
    );
  }
}
