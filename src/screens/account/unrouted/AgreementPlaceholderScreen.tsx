import {createRef} from 'react';
import {ScrollView, StatusBar, StyleSheet, View, type NativeScrollEvent, type ScrollViewInstance} from 'react-native';
import {LanguageSheet, type LanguageSheetHandle} from '@/components/sheets/LanguageSheet';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {setLocale} from '@/core/language/i18nSlice';
import {LanguageList, type LanguageEntry} from '@/core/language/languageList';
import {AppButton} from '@/core/look/AppButton';
import {CommonStyles} from '@/core/look/commonStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {PageName} from '@/core/navigation/pages';
import {t} from '@/i18n';

const PARAGRAPH = `Your privacy.${' Your privacy is important to us.'.repeat(4)}`;
const NUMBERS = [1, 2, 3, 4, 5, 2, 2, 2, 2, 2, 2, 2];
const AGREEMENT = ['Your Privacy', ...NUMBERS.map((number) => `${number}. ${PARAGRAPH}`)].join('\n\n');

type State = {type: 'DISABLED' | 'ACTIVE'; language: LanguageEntry};

/** @unused An agreement with a stand-in text, which must be read to its end. */
export class AgreementPlaceholderScreen extends BaseScreen<PageName, object, State> {
  state: State = {type: 'DISABLED', language: LanguageList.getDefaultLanConfigWithKey('en')};

  private readonly text = createRef<ScrollViewInstance>();
  private readonly sheet = createRef<LanguageSheetHandle>();

  private noteScroll({contentOffset, layoutMeasurement, contentSize}: NativeScrollEvent) {
    // Fractions of a point can keep the sum just short of the end.
    if (contentOffset.y + layoutMeasurement.height >= contentSize.height - 1) this.setState({type: 'ACTIVE'});
  }

  private skipToEnd = () => {
    this.text.current?.scrollToEnd();
    this.setState({type: 'ACTIVE'});
  };

  private chooseLanguage = (language: LanguageEntry, index: number) => {
    this.setState({language});
    this.props.dispatch(setLocale(index === 0 ? 'en' : 'zh'));
  };

  render() {
    const {theme} = this.props;
    const {type, language} = this.state;
    return (
      <View style={styles.page}>
        <StatusBar barStyle="dark-content" />
        <View style={styles.header}>
          <SvgIcon name={ICONS.vq_logo_icon_agent} size={32} color={StyleConstants.themeColor} />
          <Text role="heading" style={styles.title}>
            GENERAL AGREEMENT
          </Text>
        </View>
        <ScrollView
          ref={this.text}
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={({nativeEvent}) => this.noteScroll(nativeEvent)}
          style={styles.box}
        >
          <Text style={styles.text}>{AGREEMENT}</Text>
        </ScrollView>
        <DebouncedTouchable aria-label={t('page.Common_More')} onPress={this.skipToEnd} style={styles.more}>
          <SvgIcon name={ICONS.vq_drop_sel} size={20} />
        </DebouncedTouchable>
        <AppButton
          theme={theme}
          type={type}
          title={t('page.Common_Agree01')}
          onPress={() => this.navPush('login')}
          style={styles.accept}
        />
        <DebouncedTouchable onPress={() => this.sheet.current?.show()} style={CommonStyles.language_content}>
          <SvgIcon name={language.icon} size={32} />
          <Text style={CommonStyles.language_txt}>{language.title}</Text>
        </DebouncedTouchable>
        <Text style={CommonStyles.version_tip(theme)}>Version 1.0.5</Text>
        <LanguageSheet ref={this.sheet} theme={theme} callback={this.chooseLanguage} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    paddingTop: DeviceInfo.isIphoneX ? 0 : DeviceInfo.statusH,
    paddingHorizontal: 35,
    backgroundColor: StyleConstants.whiteColor,
  },
  header: {flexDirection: 'row', alignItems: 'center', marginTop: 20},
  title: {flexShrink: 1, marginLeft: 5, color: StyleConstants.themeColor, fontSize: StyleConstants.textBigger},
  box: {flex: 1, marginTop: 15, borderTopWidth: 1, borderBottomWidth: 1, borderColor: StyleConstants.lineColor},
  text: {padding: 5, color: StyleConstants.grayColor, fontSize: StyleConstants.textNormal},
  more: {width: 80, height: 30, alignItems: 'center', justifyContent: 'center'},
  accept: {alignSelf: 'stretch', marginTop: 15, marginBottom: 20},
});
