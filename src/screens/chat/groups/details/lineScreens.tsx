import {useState} from 'react';
import {View} from 'react-native';
import {Draft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {InputField} from '@/components/form/InputField';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import {CommonStyles} from '@/core/look/commonStyles';
import type {ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t} from '@/i18n';
import {rename, setRemark} from '../groupChanges';
import {mayManage} from '../members';
import {saveAndClose} from '../memberSteps';
import {MucStyles} from '../mucStyles';

const MUC_NAME_LENGTH_MAX = 15;
const LEADING_SPACE = /^\s+/;

type LineFormProps = {
  theme: ThemeKey;
  placeholder: string;
  first?: string | null;
  isRequired?: boolean;
  minTime?: number;
  /** Without it the text can only be read. */
  onSave?: (text: string) => void;
};

function LineForm({theme, placeholder, first, isRequired, minTime, onSave}: LineFormProps) {
  const [draft] = useState(() => new Draft(first ?? ''));
  return (
    <>
      <InputField
        theme={theme}
        hasLine={false}
        editable={Boolean(onSave)}
        placeholder={placeholder}
        defaultValue={first}
        maxLength={MUC_NAME_LENGTH_MAX}
        fixReg={LEADING_SPACE}
        style={MucStyles.muc_input(theme)}
        onChangeText={(typed) => draft.set(typed.trim())}
      />
      {onSave && (
        <DraftButton
          of={draft}
          isReady={(text) => !isRequired || !!text}
          theme={theme}
          title={t('page.Common_Confirm')}
          minTime={minTime}
          style={MucStyles.muc_btn}
          onPress={onSave}
        />
      )}
    </>
  );
}

/** A plain member can only read the name. */
export class MucChangeNameScreen extends BaseScreen<'mucChangeName'> {
  private readonly muc = this.readState().muc;

  private handleMucNameChange = (name: string) => saveAndClose(this, rename(name), 'page.Muc_Name_Tip01');

  render() {
    const {theme} = this.props;
    const name = this.muc.Group?.GroupName;
    const isEditable = mayManage(this.muc);
    return (
      <Page theme={theme} title={t('page.Muc_Change_Name')}>
        <View style={CommonStyles.line_8(theme)} />
        <LineForm
          isRequired
          theme={theme}
          placeholder={t('page.Muc_Name_Tip')}
          first={isEditable ? name : name || t('page.Muc_None')}
          minTime={1000}
          onSave={isEditable ? this.handleMucNameChange : undefined}
        />
      </Page>
    );
  }
}

/** The user's own name for the group. An empty one clears it. */
export class MucMarkScreen extends BaseScreen<'mucMark'> {
  private readonly remark = this.readState().muc.Current?.GroupRemarks;

  render() {
    const {theme} = this.props;
    return (
      <Page theme={theme} title={t('page.Muc_Mark_Change')}>
        <NoticeBar theme={theme} detail={t('page.Muc_Mark_Tip')} />
        <LineForm
          theme={theme}
          placeholder={t('page.Muc_Mark_Tip01')}
          first={this.remark}
          onSave={(remark) => saveAndClose(this, setRemark(remark), 'page.Muc_Mark_Tip02')}
        />
      </Page>
    );
  }
}

/** @unused The form for a nickname in the group. Its texts have no translations, and it saves nothing. */
export class MucNickScreen extends BaseScreen<'mucNick'> {
  render() {
    const {theme} = this.props;
    return (
      <Page theme={theme} title="修改群聊备注">
        <View style={CommonStyles.line_8(theme)} />
        <LineForm theme={theme} placeholder="请输入群昵称" onSave={() => this.navBack()} />
        <Text style={CommonStyles.info_tip(theme)}>群昵称只会在此群内显示，若开启展示群昵称，则群成员均可见</Text>
      </Page>
    );
  }
}
