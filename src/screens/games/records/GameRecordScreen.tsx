import {Image, StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {isCreditUser} from '@/components/transactions/records';
import {RecordCache, type SentGameRecord} from '@/core/database/recordCache';
import {CommonStyles} from '@/core/look/commonStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {GameAssets} from '@/core/look/gameAssets';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {RootState} from '@/core/store/state';
import type {RecordedPlatform} from '@/domain/games/gameParams';
import {CachedRecordList} from '@/domain/records/CachedRecordList';
import type {RecordSource} from '@/domain/records/recordPaging';
import {t} from '@/i18n';
import {CLOSED} from '../gamePlatform';
import {PlatformTitle} from '../PlatformTitle';
import {GameChooserSheet} from './GameChooserSheet';
import {GameRecordRow} from './GameRecordRow';
import {Stake} from './recordParts';
import type {GameRecord, RecordValues} from './recordValues';

const RECORDS_A_REQUEST = 100;

function recordsOf(
  userId: string,
  {PlatformId, PlatformCode}: RecordedPlatform,
): RecordSource<SentGameRecord, GameRecord> {
  const list = {userId, platformCode: PlatformCode};
  return {
    api: API_PATHS.API_GET_GAMERECORD,
    fields: (pull) => ({
      PlatformId,
      refresh: false,
      PlatformCode,
      ...pull,
      CurrentLoginType: 1,
      Row: 1,
      PageSize: RECORDS_A_REQUEST,
    }),
    asksEveryFourthPage: true,
    loadsMoreQuietly: true,
    shelf: {
      key: PlatformCode,
      newestId: () => RecordCache.getGameRecordMaxId(userId, PlatformCode),
      save: (records, total) => RecordCache.saveGameRecordList({...list, records, total}),
      update: (records) => RecordCache.updateGameRecordList({...list, records}),
      page: (paging) => RecordCache.getGameRecordList({...list, ...paging}),
    },
  };
}

const select = ({user}: RootState) => ({Code: user.Code, isCredit: isCreditUser(user.UserType)});

type State = {chosen?: RecordedPlatform; isChoosing: boolean};

/** The bets, moves and adjustments on one platform: the one that the user came from, or one that they choose here. */
export class GameRecordScreen extends BaseScreen<'gameRecord', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {isChoosing: false};

  private get platform(): RecordedPlatform | undefined {
    const {params} = this.props;
    return params.type
      ? this.state.chosen
      : {PlatformId: params.gameId, PlatformCode: params.PlatformCode, Name: params.gameName};
  }

  private handleChoice = (chosen: RecordedPlatform) => {
    this.setState({chosen, isChoosing: false});
    this.props.dispatch({type: ACTION_TYPES.APP_REFRESH_GAMENAME, payload: false});
  };

  private handleRecord = (record: GameRecord & RecordValues) => {
    const PlatformCode = this.platform?.PlatformCode ?? '';
    this.navPush('gameRecordDetail', {...record, isCredit: this.props.isCredit, PlatformCode});
  };

  private renderTitle() {
    const {platform} = this;
    const title = platform && <PlatformTitle code={platform.PlatformCode} name={platform.Name} />;
    if (!this.props.params.type) return title;
    const color = THEME_PALETTES[this.props.theme].txtDarkColor;
    return (
      <DebouncedTouchable activeOpacity={0.8} style={styles.chooser} onPress={() => this.setState({isChoosing: true})}>
        {title ?? (
          <Text numberOfLines={1} style={[styles.title, {color}]}>
            {t('page.Common_Choose')}
          </Text>
        )}
        <SvgIcon name={ICONS.vq_drop_sel} size={14} color={color} />
      </DebouncedTouchable>
    );
  }

  render() {
    const {theme, params, route, Code, isCredit} = this.props;
    const {platform} = this;
    const code = platform?.PlatformCode ?? '';
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} content={this.renderTitle()} />
        <Legend theme={theme} />
        <CachedRecordList
          id={`${params.type ? 'all_gameRecord' : 'gameRecord'}-${route.key}`}
          theme={theme}
          source={platform?.PlatformId ? recordsOf(Code, platform) : undefined}
          renderItem={({item}) => (
            <GameRecordRow theme={theme} data={item} code={code} isCredit={isCredit} callback={this.handleRecord} />
          )}
        />
        {params.type && (
          <GameChooserSheet
            theme={theme}
            isOpen={this.state.isChoosing}
            platforms={params.list.filter(({Status}) => Status !== CLOSED.comingSoon)}
            chosenCode={code}
            callback={this.handleChoice}
            onClose={() => this.setState({isChoosing: false})}
          />
        )}
      </View>
    );
  }
}

/** Says which of a row's two amounts is which. */
function Legend({theme}: {theme: ThemeKey}) {
  const {bgColor, txtDarkColor: color} = THEME_PALETTES[theme];
  return (
    <View style={[styles.legend, {backgroundColor: bgColor}]}>
      <Image aria-hidden source={GameAssets.getGameRecordIcon('jilu_shuiyin')} style={styles.watermark} />
      <Text role="heading" style={[styles.title, {color}]}>
        {t('page.Game_Record')}
      </Text>
      <View style={styles.columns}>
        <Stake theme={theme} text={t('page.Game_Bet')} />
        <Text style={[styles.win, {color}]}>{t('page.Game_Win')}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  chooser: {flexShrink: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 6},
  title: {flexShrink: 1, fontSize: StyleConstants.textBig1},
  legend: {
    height: 67,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 10,
  },
  watermark: {position: 'absolute', top: 0, left: 0, width: 135, height: 67},
  columns: {alignItems: 'flex-end', gap: 6},
  win: {fontSize: StyleConstants.textNormal},
});
