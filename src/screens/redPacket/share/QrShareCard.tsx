import {Image, StyleSheet, View} from 'react-native';
import {shallowEqual} from 'react-redux';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {QrCode} from '@/components/qr/QrCode';
import {ownerLine} from '@/components/redPacket/angPaoInfo';
import {AngpaoTag} from '@/components/redPacket/redPacketUtil';
import {SKIN_COLOURS, SKIN_RATE_CONTENT} from '@/components/redPacket/skinStyles';
import {UserType} from '@/core/config/userTypes';
import {BrandAssets} from '@/core/look/brandAssets';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {useAppSelector} from '@/core/store/hooks';
import type {SharedAngPao} from '@/domain/redPacket/linkPackets';
import {ClosedSkin, selectIssuer} from '../skin/skinParts';

const BRANDS_WITH_GLYPH = ['KESTOV', 'DORMEK'];
const LOGO_SIZE = 50 * SKIN_RATE_CONTENT;
const SQUARE_SIZE = 144 * SKIN_RATE_CONTENT;

export function QrShareCard({theme, packet, tips}: {theme: ThemeKey; packet: SharedAngPao; tips: string}) {
  const issuer = useAppSelector(selectIssuer, shallowEqual);
  const ground = {backgroundColor: THEME_PALETTES[theme].bgColor};
  return (
    <ClosedSkin>
      <View style={QrShareStyles.head}>
        <BadgedAvatar
          avatarId={issuer.AvatarId}
          avatarImg={issuer.AvatarImg}
          size={42}
          style={[QrShareStyles.ring, ground]}
        />
        <View style={QrShareStyles.names}>
          <Text numberOfLines={2} style={QrShareStyles.owner}>
            {ownerLine(issuer)}
          </Text>
          <Text numberOfLines={1} style={QrShareStyles.greeting}>
            {packet.BlessingWords}
          </Text>
        </View>
      </View>
      <BrandLogo theme={theme} />
      <View style={QrShareStyles.area}>
        <View style={QrShareStyles.square}>
          <QrCode value={`${packet.Url ?? ''}?${AngpaoTag}`} size={SQUARE_SIZE - 24} />
        </View>
      </View>
      <Text numberOfLines={3} style={QrShareStyles.tips}>
        {tips}
      </Text>
    </ClosedSkin>
  );
}

function BrandLogo({theme}: {theme: ThemeKey}) {
  const brand = useAppSelector(({user}) => user.AccessCode ?? '');
  if (!BRANDS_WITH_GLYPH.includes(brand)) {
    const source = BrandAssets.getBrandIcon(`[${brand}]`);
    return <Image aria-hidden source={source} style={[QrShareStyles.logo, QrShareStyles.ring]} />;
  }
  const key = brand.toLowerCase();
  return (
    <View style={[QrShareStyles.logo, QrShareStyles.ring, {backgroundColor: THEME_PALETTES[theme].barCenterColor}]}>
      <SvgIcon
        name={BrandAssets.getBrandBarIcon(key, UserType.CASH_PALAYER)}
        color={BrandAssets.getBrandIconColor(key, UserType.CASH_PALAYER)}
        size={30}
      />
    </View>
  );
}

const centred = {alignItems: 'center', justifyContent: 'center'} as const;
const white = StyleConstants.whiteColor;

const QrShareStyles = StyleSheet.create({
  head: {
    ...centred,
    height: 105 * SKIN_RATE_CONTENT,
    maxWidth: '100%',
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: 10,
  },
  ring: {borderWidth: 1, borderColor: white},
  names: {flexShrink: 1, gap: 2},
  owner: {fontSize: StyleConstants.textBig, color: white},
  greeting: {fontSize: StyleConstants.textSmall, color: SKIN_COLOURS.paleGold},
  logo: {...centred, width: LOGO_SIZE, height: LOGO_SIZE, borderRadius: LOGO_SIZE / 2, backgroundColor: white},
  area: {...centred, height: 175 * SKIN_RATE_CONTENT},
  square: {...centred, width: SQUARE_SIZE, height: SQUARE_SIZE, borderRadius: 5, backgroundColor: white},
  tips: {margin: 10, fontSize: StyleConstants.textSmaller, lineHeight: 18, color: white, textAlign: 'center'},
});
