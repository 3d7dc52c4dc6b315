import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {InputField} from '@/components/form/InputField';
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import {SkinStyles} from '@/components/redPacket/skinStyles';
import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {PACKET_COLOURS} from '../packetColours';
import {ClosedSkin, Pictured} from '../skin/skinParts';
import type {Claim} from './Claim';
import {SHORTEST_CODE} from './claimRules';

/** The blanks of a pasted code do not count. */
const isTooLong = (text: string) => text.trim().length > APP_CONSTANTS.ANGPAO_CODE_LENGTH_MAX;

/** The closed skin on which a packet's code is typed. */
export function CodeEntry({claim, isClaimed}: {claim: Claim; isClaimed?: boolean}) {
  const [isComplete, setComplete] = useState(claim.code.length >= SHORTEST_CODE);

  const isIdle = !isComplete || isClaimed;

  function change(code: string) {
    claim.type(code);
    setComplete(claim.code.length >= SHORTEST_CODE);
  }

  return (
    <ClosedSkin>
      <View style={SkinStyles.code_head}>
        <Text role="heading" style={styles.title}>
          {t('page.Red_Receive_Code')}
        </Text>
      </View>
      <View style={SkinStyles.code_content}>
        <InputField
          placeholder={t('page.Red_Code_Input')}
          defaultValue={claim.code}
          isRefused={isTooLong}
          isRealName
          fixReg={INPUT_PATTERNS.spaceTrim}
          hasLine={false}
          canDelete={false}
          onChangeText={change}
          style={[SkinStyles.code_input, styles.field]}
          inputStyle={styles.input}
        />
        <DebouncedTouchable disabled={isIdle} activeOpacity={0.8} onPress={claim.open}>
          <Pictured
            source={RedPacketUtil.getRedPacketIcon('redbag_skin_btn_receive')}
            style={[SkinStyles.code_btn_bg, isIdle && styles.waiting]}
          >
            <Text numberOfLines={1} style={styles.buttonTitle}>
              {t('page.Red_Receive_AngPao')}
            </Text>
          </Pictured>
        </DebouncedTouchable>
      </View>
    </ClosedSkin>
  );
}

const styles = StyleSheet.create({
  title: {paddingHorizontal: 12, fontSize: 24, color: StyleConstants.whiteColor, textAlign: 'center'},
  field: {paddingHorizontal: 8, borderRadius: 6, backgroundColor: StyleConstants.whiteColor},
  input: {textAlign: 'center'},
  waiting: {opacity: 0.6},
  buttonTitle: {fontSize: StyleConstants.textBig1, color: PACKET_COLOURS.brown},
});
