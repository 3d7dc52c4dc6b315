import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import {SettingRow} from '@/components/rows/SettingRow';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t} from '@/i18n';

/** @unused A choice of currency before the form, which asks again. */
export class BankAddPreScreen extends BaseScreen<'bankAddPre'> {
  private openForm = () => this.navPush('bankAdd', this.props.params);

  render() {
    const {theme} = this.props;
    return (
      <Page theme={theme} title={t('page.Bank_Add')}>
        <NoticeBar theme={theme} space={5} detail={t('page.Bank_Currency_Tip')} />
        <SettingRow theme={theme} title="MYR" callback={this.openForm} />
        <SettingRow theme={theme} title="USD" hasLine={false} callback={this.openForm} />
      </Page>
    );
  }
}
