import {Fragment} from 'react';
import {StyleSheet, View} from 'react-native';
import {SearchBar} from '@/components/form/SearchBar';
import {Page} from '@/components/page/Page';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {ChatSearchResultRow, ChatSearchTransactionCard, SAMPLE_MONTH} from './searchRows';

const TRANSACTIONS = '交易';

type State = {searchInfo?: string};

/** @unused The layout of a search through a chat. It shows samples, in Chinese whatever the language. */
export class ChatSearchScreen extends BaseScreen<'chatSearch', object, State> {
  state: State = {};

  private readonly filters = [
    {title: '日期', choose: () => this.navPush('chatSearchDate')},
    {title: '图片', choose: () => this.navPush('chatSearchImage')},
    {title: TRANSACTIONS, choose: () => this.setState({searchInfo: TRANSACTIONS})},
  ];

  private renderFilters() {
    const palette = THEME_PALETTES[this.props.theme];
    return (
      <>
        <Text style={[styles.tip, {color: palette.txtGrayColor}]}>快速搜索聊天内容</Text>
        <View style={styles.filters}>
          {this.filters.map(({title, choose}, index) => (
            <Fragment key={title}>
              {index > 0 && <View style={[styles.divider, {backgroundColor: palette.bgColor_03}]} />}
              <DebouncedTouchable hitSlop={10} style={styles.fill} onPress={choose}>
                <Text style={[styles.filter, {color: palette.txtThemeColor}]}>{title}</Text>
              </DebouncedTouchable>
            </Fragment>
          ))}
        </View>
      </>
    );
  }

  private renderTransactions() {
    const sample = {theme: this.props.theme, currency: 'MYR', amount: '256.03'};
    return (
      <>
        <ChatSearchTransactionCard {...sample} date={SAMPLE_MONTH} type={1} />
        <ChatSearchTransactionCard {...sample} type={2} status={1} />
        <ChatSearchTransactionCard {...sample} top={10} type={2} status={2} />
      </>
    );
  }

  private renderHits(words: string) {
    const {theme} = this.props;
    const hit = {theme, title: '王小明', time: '2020-08-12', detail: `哈哈${words}`, searchDetail: words};
    return (
      <>
        <Text style={[styles.query, {color: THEME_PALETTES[theme].txtThemeColor}]}>{`搜索："${words}"`}</Text>
        <ChatSearchResultRow {...hit} />
        <ChatSearchResultRow {...hit} />
      </>
    );
  }

  render() {
    const {theme} = this.props;
    const {searchInfo} = this.state;
    const field = (
      <SearchBar
        theme={theme}
        placeholder="搜索"
        style={styles.fill}
        callback={(text) => this.setState({searchInfo: text})}
      />
    );
    return (
      <Page isPlain theme={theme} content={field} leftStyle={styles.left} rightStyle={styles.right}>
        {!searchInfo && this.renderFilters()}
        {!!searchInfo && (searchInfo === TRANSACTIONS ? this.renderTransactions() : this.renderHits(searchInfo))}
      </Page>
    );
  }
}

const fixed = (width: number) => ({flex: 0, flexBasis: 'auto', width}) as const;

const styles = StyleSheet.create({
  fill: {flex: 1},
  left: fixed(35),
  right: fixed(10),
  tip: {marginTop: 30, textAlign: 'center', fontSize: StyleConstants.textSmall},
  filters: {marginTop: 20, flexDirection: 'row', alignItems: 'center'},
  filter: {textAlign: 'center', fontSize: StyleConstants.textBig},
  divider: {width: 1, height: 16},
  query: {padding: 15, fontSize: StyleConstants.textNormal},
});
