import {useState} from 'react';
import {Image, View} from 'react-native';
import {BankAddStyles} from '@/components/bank/bankAddStyles';
import {AppButton} from '@/core/look/AppButton';
import {IMAGES} from '@/core/look/images';
import {Text} from '@/core/look/Text';
import {Reported, Sheet, Specimen, type PageProps} from '../Specimen';

/** The styles of the screens that list and add bank cards. */
export function BankFormPage({theme}: PageProps) {
  const [reported, report] = useState<string>();
  return (
    <Sheet>
      <Reported value={reported} />
      <Specimen title="Form">
        <View>
          <View style={BankAddStyles.ba_input(theme)}>
            <Text style={BankAddStyles.ba_input_txt(theme)}>Account name</Text>
            <View style={BankAddStyles.ba_input_right}>
              <Text style={BankAddStyles.ba_input_default(theme)}>Tan Mei Ling</Text>
            </View>
          </View>
          <View style={BankAddStyles.ba_line(theme)} />
          <View style={BankAddStyles.ba_sel1(theme)}>
            <Text style={BankAddStyles.ba_sel_title(theme)}>Currency</Text>
            <Text style={BankAddStyles.ba_input_txt(theme)}>MYR</Text>
          </View>
          <View style={BankAddStyles.ba_sel(theme)}>
            <View style={BankAddStyles.ba_sel_row}>
              <Text style={BankAddStyles.ba_sel_title(theme)}>Bank</Text>
              <View style={BankAddStyles.ba_sel_line(theme)} />
              <Text style={BankAddStyles.ba_sel_placeholder(theme)}>Not chosen yet</Text>
            </View>
          </View>
          <AppButton theme={theme} title="Next" onPress={() => report('next')} style={BankAddStyles.bk_btn} />
        </View>
      </Specimen>
      <Specimen title="No cards">
        <View style={{height: 360}}>
          <View style={BankAddStyles.bt_empty(theme)}>
            <View style={BankAddStyles.bt_empty_info}>
              <Image aria-hidden source={IMAGES.vq_empty} resizeMode="contain" style={BankAddStyles.bt_empty_icon} />
              <Text style={BankAddStyles.bt_empty_title(theme)}>No bank card</Text>
            </View>
            <AppButton theme={theme} title="Add" onPress={() => report('add')} style={BankAddStyles.bk_btn_empty} />
          </View>
        </View>
      </Specimen>
    </Sheet>
  );
}
