import {Image, ImageBackground, StyleSheet, View} from 'react-native';
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import {SkinStyles} from '@/components/redPacket/skinStyles';
import {Text} from '@/core/look/Text';
import {shownLanguage} from '@/i18n';
import {Sheet, Specimen} from '../Specimen';
import {usePacks} from '../usePacks';

const {getRedPacketSkin, getRedPacketIcon, getRedPacketLogo} = RedPacketUtil;
const CLOSED = 0;

/** The areas of a packet that has not been opened, on the pictures that they must fit. */
export function ClosedSkinsPage() {
  if (!usePacks('redpacket')) return null;
  const plain = getRedPacketSkin(CLOSED);
  return (
    <Sheet>
      <Specimen title="Plain">
        <ImageBackground source={plain} resizeMode="stretch" style={[SkinStyles.skin, styles.skin]}>
          <View style={SkinStyles.skin_head}>
            <Text style={SkinStyles.title}>Ann</Text>
          </View>
          <Image aria-hidden source={getRedPacketIcon('redbag_skin_btn_open')} style={SkinStyles.skin_open} />
          <View style={SkinStyles.skin_open_center}>
            <Text style={SkinStyles.greeting}>Good luck</Text>
          </View>
          <View style={SkinStyles.skin_bottom_row}>
            <Text style={SkinStyles.title}>Details</Text>
          </View>
        </ImageBackground>
      </Specimen>
      <Specimen title="Localised cover">
        <ImageBackground
          source={getRedPacketSkin(CLOSED, '01', shownLanguage())}
          resizeMode="stretch"
          style={[SkinStyles.skin_01(false), styles.skin]}
        >
          <View style={SkinStyles.skin_head_01(false)}>
            <Image aria-hidden source={getRedPacketLogo('kestov')} style={SkinStyles.skin_head_01_logo} />
          </View>
        </ImageBackground>
      </Specimen>
    </Sheet>
  );
}

const styles = StyleSheet.create({skin: {alignSelf: 'center'}});
