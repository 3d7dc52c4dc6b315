import {memo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {Carousel} from '@/components/images/Carousel';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {useLocale} from '@/core/language/useLocale';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {ownText} from '@/i18n';
import type {Banner} from './lobbyRules';
import {PictureLink} from './PictureLink';

type BannerCarouselProps = {
  theme: ThemeKey;
  banners: readonly Banner[];
  height: number;
  loops: boolean;
  isInView: () => boolean;
  leadsSomewhere: (banner: Banner) => boolean;
  onPress: (banner: Banner) => void;
};

export const BannerCarousel = memo(function BannerCarousel({theme, banners, height, ...props}: BannerCarouselProps) {
  useLocale();
  const {bgColor} = THEME_PALETTES[theme];
  const size = {width: DeviceInfo.deviceWidth, height};
  if (!banners.length) {
    return (
      <View style={[styles.empty, size, {backgroundColor: bgColor}]}>
        <Image aria-hidden source={IMAGES.vq_image_load} resizeMode="contain" style={styles.placeholder} />
      </View>
    );
  }
  return (
    <Carousel key={banners.length} {...size} loops={props.loops} isInView={props.isInView}>
      {banners.map((banner, index) => (
        <PictureLink
          key={index}
          picture={banner.PicName}
          label={`${ownText('offer')} ${index + 1}`}
          style={[size, {backgroundColor: bgColor}]}
          onPress={props.leadsSomewhere(banner) ? () => props.onPress(banner) : undefined}
        />
      ))}
    </Carousel>
  );
});

const styles = StyleSheet.create({
  empty: {alignItems: 'center', justifyContent: 'center'},
  placeholder: {width: 40, height: 30},
});
