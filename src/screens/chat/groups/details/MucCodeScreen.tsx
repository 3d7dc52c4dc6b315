import {createRef} from 'react';
import {View, type ViewInstance} from 'react-native';
import {CapturedCard} from '@/components/images/CapturedCard';
import {Page} from '@/components/page/Page';
import {GroupAvatar} from '@/components/people/GroupAvatar';
import {QrCardStyles} from '@/components/qr/qrCardStyles';
import {QrCode} from '@/components/qr/QrCode';
import {AppButton} from '@/core/look/AppButton';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {tell} from '@/core/overlay/alerts';
import type {RootState} from '@/core/store/state';
import {saveCard} from '@/domain/pictures/saveCard';
import {t} from '@/i18n';
import {groupHeading} from '../members';

const select = ({muc}: RootState) => ({...groupHeading(muc), code: muc.QrCode});

/** The card with the code by which others join the group. */
export class MucCodeScreen extends BaseScreen<'mucCode', ReturnType<typeof select>> {
  static select = select;

  private readonly card = createRef<ViewInstance>();

  private handleCodeSave = () =>
    void saveCard(this.card.current).then((isSaved) =>
      tell(this, {title: t(isSaved ? 'page.Common_Save_Album_Success' : 'page.Common_Save_Album_Fail')}),
    );

  render() {
    const {theme, name, count, avatars, code} = this.props;
    return (
      <Page theme={theme} title={t('page.Muc_Code')}>
        <View style={QrCardStyles.qc_muc_view(theme)}>
          <CapturedCard ref={this.card} style={QrCardStyles.qc_muc(theme)}>
            <View style={QrCardStyles.qc_head}>
              <GroupAvatar avatars={avatars} size={65} />
              <View style={QrCardStyles.qc_muc_row}>
                <Text numberOfLines={2} style={QrCardStyles.qc_name(theme)}>
                  {name}
                </Text>
                <Text style={QrCardStyles.qc_muc_number(theme)}>{` (${count})`}</Text>
              </View>
            </View>
            <View style={QrCardStyles.qc_code}>{!!code && <QrCode value={code} size={256} />}</View>
          </CapturedCard>
          <AppButton
            theme={theme}
            title={t('page.Common_Code_Save')}
            style={QrCardStyles.qc_muc_btn}
            onPress={this.handleCodeSave}
          />
        </View>
      </Page>
    );
  }
}
