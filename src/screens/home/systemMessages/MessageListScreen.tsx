import {memo} from 'react';
import {StyleSheet} from 'react-native';
import {shallowEqual} from 'react-redux';
import {InfoDialog} from '@/components/sheets/InfoDialog';
import {useLocale} from '@/core/language/useLocale';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import {PagedList, type PagedListProps} from '@/domain/lists/PagedList';
import {openTransaction} from '@/domain/orders/openTransaction';
import {openOrder} from '@/domain/orders/orderRouting';
import {openRealName} from '@/domain/realName/realNameCheck';
import {kindOf, parseMessage, textOf, type ExtendedData, type MessageKind, type SystemMessage} from './systemMessage';
import {SystemMessageCell, type SystemMessageCellProps} from './SystemMessageCell';

/** What a press on each kind of message does. `onNotice` is true for the lower part of a reward's card. */
export type MessageActions = Partial<Record<MessageKind, (extras: ExtendedData, onNotice?: true) => void>>;

type ListOptions = Pick<PagedListProps<SystemMessage>, 'id' | 'reloadOn'> & {userType?: number};

const PAGE_SIZE = 25;

// Messages have no id.
const keyByPlace = (_: SystemMessage, index: number) => String(index);

type MessageRowProps = Omit<SystemMessageCellProps, 'callback'> & {
  onOpen: (message: SystemMessage, onNotice?: true) => void;
};

/** The list is read again at every return to it, and mostly brings the same messages: their cards stay as they are. */
const MessageRow = memo(
  function MessageRow({onOpen, ...cell}: MessageRowProps) {
    useLocale();
    return <SystemMessageCell {...cell} callback={(onNotice) => onOpen(cell.data, onNotice)} />;
  },
  ({data: before, ...others}, {data, ...now}) => shallowEqual(before, data) && shallowEqual(others, now),
);

/** What the home tabs and the system list share: the paged messages, and the screens that they lead to. */
export abstract class MessageListScreen<
  Name extends 'home' | 'systemList',
  StoreProps extends object,
  State extends object = object,
> extends BaseScreen<Name, StoreProps, State> {
  protected readonly offersPasswordChange: boolean = false;

  protected messageActions(): MessageActions {
    const openRequests = () => this.navPush('friendNew');
    const showContent = ({Title, Content}: ExtendedData) => this.showNotice(Title, Content);
    return {
      friendRequest: openRequests,
      friendReply: openRequests,
      transaction: (extras) => this.handleRecordTransfer(extras),
      order: (extras) => this.handleRecordOrder(extras),
      realNameResult: () => this.handleRealNameAuth(),
      platformNotice: showContent,
      frequentLogins: showContent,
      reward: showContent,
    };
  }

  protected showNotice(title: ExtendedData['Title'], content: ExtendedData['Content']) {
    const notice = {title: textOf(title), content: textOf(content)};
    // Else the dialog would be a button and nothing more.
    if (notice.title || notice.content) InfoDialog.show({theme: this.props.theme, ...notice});
  }

  handleRecordTransfer({TransactionFlowNumber, Time}: ExtendedData) {
    openTransaction(this, {TransactionFlowNumber, ActionDate: Time});
  }

  handleRecordOrder({TransactionFlowNumber, Time}: ExtendedData) {
    openOrder(this, [{FlowNumber: TransactionFlowNumber, QueryType: 1, ActionDate: Time}], {maxRenewals: 1});
  }

  handleRealNameAuth() {
    openRealName(this, true);
  }

  private readonly openMessage = (message: SystemMessage, onNotice?: true) => {
    const {type, extras} = parseMessage(message);
    const kind = kindOf(type, extras.PushType);
    if (kind) this.messageActions()[kind]?.(extras, onNotice);
  };

  protected renderMessages({userType, ...source}: ListOptions) {
    return (
      <PagedList<SystemMessage>
        {...source}
        theme={this.props.theme}
        api={API_PATHS.API_SYSTEM_INFO}
        PageSize={PAGE_SIZE}
        autoLoad
        keyExtractor={keyByPlace}
        renderItem={({item}) => (
          <MessageRow
            theme={this.props.theme}
            data={item}
            userType={userType}
            offersPasswordChange={this.offersPasswordChange}
            onOpen={this.openMessage}
          />
        )}
        contentStyle={styles.list}
      />
    );
  }
}

const styles = StyleSheet.create({list: {paddingBottom: 80}});
