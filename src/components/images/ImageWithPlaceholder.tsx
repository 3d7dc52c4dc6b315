import {Image as CachedImage} from 'expo-image';
import {useContext, useState} from 'react';
import {Image, StyleSheet, View, type ImageURISource, type StyleProp, type ViewStyle} from 'react-native';
import {IMAGES} from '@/core/look/images';
import {isWebAddress} from '@/core/network/addresses';
import {CapturedContext} from './CapturedCard';

type Source = ImageURISource | number;

const CONTENT_FITS = {stretch: 'fill', cover: 'cover', contain: 'contain', center: 'scale-down'} as const;

type ImageWithPlaceholderProps = {
  /** Without one the placeholder stays. */
  source: Source | undefined;
  style?: StyleProp<ViewStyle>;
  placeIcon?: Source;
  resizeMode?: keyof typeof CONTENT_FITS;
  onError?: (error: unknown) => void;
  /** The placeholder shows after a failure, instead of while the image loads. */
  isGame?: boolean;
  /** Without it the image is decoration, and screen readers pass over it. */
  label?: string;
};

export function ImageWithPlaceholder({style, label, ...image}: ImageWithPlaceholderProps) {
  const {source} = image;
  return (
    <View style={[styles.box, style]} {...(label ? {accessible: true, role: 'img', 'aria-label': label} : {})}>
      <View aria-hidden style={styles.fill}>
        <LoadingImage key={typeof source === 'object' ? source.uri : source} {...image} />
      </View>
    </View>
  );
}

/** One attempt to load one source. */
function LoadingImage({
  source,
  placeIcon = IMAGES.vq_avatar_default,
  resizeMode = 'stretch',
  onError,
  isGame = false,
}: ImageWithPlaceholderProps) {
  const isCaptured = useContext(CapturedContext);
  const [outcome, setOutcome] = useState<'loaded' | 'failed'>();
  const shared = {
    testID: 'image',
    style: styles.fill,
    onLoad: isGame ? undefined : () => setOutcome('loaded'),
    onError(error: unknown) {
      setOutcome('failed');
      onError?.(error);
    },
  };
  const uri = typeof source === 'object' ? source.uri : undefined;
  const hasImage = typeof source === 'number' || Boolean(uri);
  const showsPlaceholder = !hasImage || (isGame ? outcome === 'failed' : !outcome);

  // The files of the packs are not cached: an update replaces them under their old names. And Android keeps cached pictures
  // in graphics memory, from where they cannot be drawn into a picture of the card.
  const image =
    uri && isWebAddress(uri) && !isCaptured ? (
      <CachedImage {...shared} source={{uri}} contentFit={CONTENT_FITS[resizeMode]} cachePolicy="memory-disk" />
    ) : (
      <Image {...shared} source={source} resizeMode={resizeMode} />
    );
  // The placeholder lies below, because a picture is painted before its arrival is reported.
  return (
    <>
      {showsPlaceholder && <Image testID="placeholder" source={placeIcon} resizeMode="center" style={styles.fill} />}
      {hasImage && image}
    </>
  );
}

const styles = StyleSheet.create({
  box: {overflow: 'hidden'},
  fill: {position: 'absolute', top: 0, left: 0, width: '100%', height: '100%'},
});
