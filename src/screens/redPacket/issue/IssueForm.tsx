import {createRef, PureComponent} from 'react';
import {StyleSheet, type ScrollViewInstance} from 'react-native';
import {SegmentSwitch} from '@/components/form/SegmentSwitch';
import {PageScroller} from '@/components/page/PageScroller';
import {CommonStyles} from '@/core/look/commonStyles';
import {Text} from '@/core/look/Text';
import {fillText, t} from '@/i18n';
import {isLucky, KINDS_IN_ORDER, type Kind} from '../packetKinds';
import {AmountFields, type IssueTerms} from './AmountFields';
import {greetingOf, type IssueOptions, type IssueOrder} from './issueRules';
import {OptionRows} from './OptionRows';

/** By then the keyboard has made the form shorter. */
const SCROLL_DELAY_MS = 200;

type IssueFormProps = IssueTerms & {
  onKind: (kind: Kind) => void;
  onPreview: (greeting: string) => void;
  onSend: (order: IssueOrder) => void;
};

/** Collects an order. The options are kept outside the state, since nothing but their own rows shows them. */
export class IssueForm extends PureComponent<IssueFormProps> {
  private options: IssueOptions = {ReceiveObject: 0, BlessingWords: '', IsAllowedDetail: false};
  private readonly scroller = createRef<ScrollViewInstance>();
  private scrollTimer: ReturnType<typeof setTimeout> | undefined;

  componentDidUpdate({round}: IssueFormProps) {
    if (round !== this.props.round) this.changeOptions({BlessingWords: ''});
  }

  componentWillUnmount() {
    clearTimeout(this.scrollTimer);
  }

  private changeOptions = (change: Partial<IssueOptions>) => {
    this.options = {...this.options, ...change};
  };

  private changeKind = (index: 0 | 1) => this.props.onKind(KINDS_IN_ORDER[index]);

  private showTop = () => {
    clearTimeout(this.scrollTimer);
    this.scroller.current?.scrollTo({y: 0});
  };

  private showEnd = () => {
    clearTimeout(this.scrollTimer);
    this.scrollTimer = setTimeout(() => this.scroller.current?.scrollToEnd(), SCROLL_DELAY_MS);
  };

  private preview = () => this.props.onPreview(greetingOf(this.options.BlessingWords, this.props.setting.Blessings));

  private send = (count: string, amount: string) => {
    const {kind, Currency, onSend} = this.props;
    onSend({...this.options, kind, Currency, count, amount});
  };

  render() {
    const {theme, kind, setting, round} = this.props;
    const hours = setting.Setting?.ExpireIn;
    return (
      <PageScroller ref={this.scroller} automaticallyAdjustKeyboardInsets contentContainerStyle={styles.form}>
        <SegmentSwitch theme="yexa" selArr={[t('page.Red_Lucky'), t('page.Red_Normal')]} callback={this.changeKind} />
        <AmountFields {...this.props} onCountFocus={this.showTop} onSend={this.send}>
          <OptionRows
            theme={theme}
            isLucky={isLucky(kind)}
            Blessings={setting.Blessings}
            round={round}
            onChange={this.changeOptions}
            onGreetingFocus={this.showEnd}
            onPreview={this.preview}
          />
        </AmountFields>
        {!!hours && (
          <Text style={[CommonStyles.info_tip(theme), styles.tip]}>
            {fillText(t('page.Red_Send_Tip'), {$VALUE$: hours})}
          </Text>
        )}
      </PageScroller>
    );
  }
}

const styles = StyleSheet.create({form: {paddingBottom: 24}, tip: {textAlign: 'center'}});
