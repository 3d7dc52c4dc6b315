import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {TabSelector} from '@/components/form/TabSelector';
import {ImageWithPlaceholder} from '@/components/images/ImageWithPlaceholder';
import {NavBar} from '@/components/navBar/NavBar';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {Reported, Sheet, Specimen, type PageProps} from '../Specimen';

const UNREADABLE = {uri: 'data:image/png;base64,AAAA'};

export function BarsPage({theme}: PageProps) {
  const [reported, report] = useState<unknown>();
  const word = (text: string) => <Text style={styles.word}>{text}</Text>;
  const sides = {leftAction: () => report('left'), rightAction: () => report('right')};
  const tabs = [t('page.Friend_Request'), t('page.Friend_Apply_Me')];
  return (
    <Sheet>
      <Reported value={reported} />
      <Specimen title="Back button, title and action">
        <NavBar theme={theme} title={t('page.RedBag_Record')} right={word(t('page.Common_Done'))} {...sides} />
      </Specimen>
      <Specimen title="Long title, no back button">
        <NavBar theme={theme} title={`${tabs.join(', ')} (128)`} left />
        <NavBar theme={theme} title="ประวัติการรับและส่งซองอั่งเปาทั้งหมด" left />
      </Specimen>
      <Specimen title="Elements at the left and in the centre">
        <NavBar
          theme={theme}
          left={word(t('page.Common_Cancel'))}
          content={<SvgIcon name={ICONS.vq_bar_me} />}
          title={t('page.Tab_Me')}
          {...sides}
        />
      </Specimen>
      <Specimen title="Coloured and see-through">
        <NavBar theme={theme} title={t('page.RedBag_Send')} transparent="#E65940" backColor="#FFF0A7" />
        <View style={styles.dark}>
          <NavBar theme={theme} title={t('page.RedBag_Send')} transparent />
        </View>
      </Specimen>
      <Specimen title="Big title">
        <NavBar theme={theme} leftTitle={t('page.Common_Contacts')} right={word('+')} />
      </Specimen>
      <Specimen title="Tabs that share the width">
        <TabSelector theme={theme} selArr={tabs} type={2} callback={report} style={styles.white} />
        <TabSelector theme={theme} selArr={[...tabs, t('page.Tab_Me')]} defaultIndex={1} style={styles.white} />
      </Specimen>
      <Specimen title="Tabs at the left">
        <TabSelector theme={theme} selArr={tabs} isLeft callback={report} style={styles.white} />
      </Specimen>
      <Specimen title="Images: built in, remote, none, failed, failed game tile, small">
        <View style={styles.images}>
          <ImageWithPlaceholder source={IMAGES.vq_empty} resizeMode="contain" style={styles.image} />
          <ImageWithPlaceholder source={{uri: `${location.origin}/favicon.ico`}} style={styles.image} />
          <ImageWithPlaceholder source={undefined} style={styles.image} />
          <ImageWithPlaceholder source={UNREADABLE} style={styles.image} />
          <ImageWithPlaceholder source={UNREADABLE} isGame style={styles.image} />
          <ImageWithPlaceholder source={undefined} style={[styles.image, styles.small]} />
        </View>
      </Specimen>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  word: {marginHorizontal: 15, fontSize: 15},
  dark: {backgroundColor: '#2E3033'},
  white: {backgroundColor: '#FFFFFF'},
  images: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 10},
  image: {width: 56, height: 56, borderRadius: 8, backgroundColor: '#FFFFFF'},
  small: {width: 24, height: 24, borderRadius: 12},
});
