/*
 * Shows setting rows, information cells, a tip and the empty view with short and long texts in
 * different places. Most of it is fixed markup; the state consists of the last reported press and
 * one flag behind the two switches.
 */
import {useState} from 'react';
import {View} from 'react-native';
import {EmptyView} from '@/components/rows/EmptyView';
import {InfoCell} from '@/components/rows/InfoCell';
import {SettingRow} from '@/components/rows/SettingRow';
import {VerifyTipRow} from '@/components/rows/VerifyTipRow';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES} from '@/core/look/palettes';
import {t} from '@/i18n';
import {Reported, Sheet, Specimen, type PageProps} from '../Specimen';

export function RowsPage({theme}: PageProps) {
  const [reported, report] = useState<string>();
  // Drives both switches, the second showing the opposite, so flipping either one moves both: on
  // and off becomes off and on. The first hands its new value directly to the setter, while the
  // second ignores what it is given and negates the current flag.
  const [isOpen, setOpen] = useState(true);
  // The short and the long text trade places between title and detail, so each side of a row is
  // seen under pressure from the other.
  const short = t('page.Common_Device_Auth');
  const long = t('page.AngPao_Return_Tips');
  // Looked up on each render, so the grey follows a change of theme.
  const grey = {color: THEME_PALETTES[theme].txtGrayColor};
  // Two rows carry Thai text written in place, which doesn't change with the app's language as the
  // translated ones do. The empty view gets a fixed height so that it takes a bounded space on the
  // page.
  return (
    <Sheet>
      <Reported value={reported} />
      <Specimen title="Setting rows">
        <View>
          <SettingRow theme={theme} title={short} detail="3" callback={() => report('row')} />
          <SettingRow theme={theme} title={short} detail={long} moreDetail={`${long} ${long}`} />
          <SettingRow theme={theme} title={long} detail={short} hasNext={false} />
          <SettingRow theme={theme} title="อุปกรณ์ที่ได้รับอนุญาตให้เข้าสู่ระบบ" detail="ยังไม่ได้ตั้งค่า" hasLine={false} />
          <SettingRow theme={theme} title={short} isSwitch isOpen={isOpen} callback={setOpen} top={10} />
          <SettingRow
            theme={theme}
            title={long}
            isSwitch
            isRedPacket
            isOpen={!isOpen}
            callback={() => setOpen(!isOpen)}
          />
        </View>
      </Specimen>
      <Specimen title="Information">
        <View>
          <InfoCell
            theme={theme}
            title={t('page.Common_Amount')}
            titleStyle={grey}
            detail="1,250.00"
            functionTitle={t('page.Common_Confirm')}
            callback={() => report('action')}
          />
          <InfoCell theme={theme} title={short} titleStyle={grey} detail={`${long} ${long}`} />
          <InfoCell theme={theme} icon={IMAGES.vq_empty} detail="5140 1234 5678" hasLine={false} />
        </View>
      </Specimen>
      <Specimen title="Tip">
        <VerifyTipRow theme={theme} detail={long} />
      </Specimen>
      <Specimen title="Nothing to show">
        <EmptyView theme={theme} icon={IMAGES.vq_empty} content={t('page.List_NO_DATA')} style={{height: 170}} />
      </Specimen>
    </Sheet>
  );
}
