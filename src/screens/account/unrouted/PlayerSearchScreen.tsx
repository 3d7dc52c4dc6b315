import {ScrollView, StyleSheet, View} from 'react-native';
import {InputField} from '@/components/form/InputField';
import {NavBar} from '@/components/navBar/NavBar';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {CommonStyles} from '@/core/look/commonStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {PageName} from '@/core/navigation/pages';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {RootState} from '@/core/store/state';
import {t} from '@/i18n';
import {PlayerRow, type FoundPlayer} from './PlayerRow';

const SHORTEST_SEARCH = 6;

/** @unused Finds players to whom the user could become the referrer. */
export class PlayerSearchScreen extends BaseScreen<PageName, {playersList: FoundPlayer[]}, {value: string}> {
  static select = ({contacts}: RootState) => ({playersList: contacts.playersList});

  state = {value: ''};

  componentDidMount() {
    this.props.dispatch({type: ACTION_TYPES.APP_INITPLAYERS, payload: []});
  }

  private search = () => {
    const {dispatch} = this.props;
    const UserCode = this.state.value.trim();
    if (UserCode.length < SHORTEST_SEARCH) {
      const errorInfo = 'PleaseInputMoreThan6Characters';
      dispatch({type: ACTION_TYPES.APP_SHOW_ERROR, payload: {showError: true, errorInfo}});
    } else {
      const success = (payload: {rows?: FoundPlayer[]} | null) =>
        dispatch({type: ACTION_TYPES.APP_GET_PLAYERS, payload});
      dispatch(callApi({api: API_PATHS.API_SEARCH_PLAYERS, body: JSON.stringify({UserCode}), success}));
    }
  };

  render() {
    const {theme, playersList} = this.props;
    const {value} = this.state;
    const {themeColor, txtDarkColor} = THEME_PALETTES[theme];
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title={t('page.Common_Search')} />
        <InputField
          theme={theme}
          left={<SvgIcon name={ICONS.vq_search} size={20} />}
          placeholder={`UID / ${t('page.Common_Phone01')}`}
          maxLength={40}
          reg={INPUT_PATTERNS.email}
          onChangeText={(text) => this.setState({value: text})}
          mainStyle={styles.line}
        />
        <ScrollView keyboardShouldPersistTaps="handled">
          {!!value && (
            <DebouncedTouchable onPress={this.search} style={[styles.line, styles.search]}>
              <SvgIcon name={ICONS.vq_search} size={20} color={themeColor} />
              <Text numberOfLines={1} style={[styles.text, {color: txtDarkColor}]}>
                {`${t('page.Common_Search')}:`}
                <Text style={{color: themeColor}}>{value}</Text>
              </Text>
            </DebouncedTouchable>
          )}
          {playersList.length > 0 && <NoticeBar theme={theme} space={15} detail={t('page.Common_Player')} />}
          {playersList.map((player) => (
            <DebouncedTouchable key={player.UserId} onPress={() => this.navPush('playersBindRecommenders', player)}>
              <PlayerRow theme={theme} player={player} height={65} />
            </DebouncedTouchable>
          ))}
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  line: {gap: 10, paddingHorizontal: 15},
  search: {height: 55, flexDirection: 'row', alignItems: 'center'},
  text: {flex: 1, fontSize: StyleConstants.textNormal},
});
