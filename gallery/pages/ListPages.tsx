import {useMemo, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {SearchBar} from '@/components/form/SearchBar';
import {ChatSections} from '@/components/lists/chatSections';
import {GroupedListView} from '@/components/lists/GroupedListView';
import {IndexedList, type IndexedListHandle} from '@/components/lists/IndexedList';
import {ContactCell} from '@/components/people/ContactCell';
import {ContactListStyles} from '@/components/people/contactListStyles';
import {InfoCell} from '@/components/rows/InfoCell';
import {DateUtil} from '@/core/basics/dateUtil';
import {IMAGES} from '@/core/look/images';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {API_PATHS} from '@/core/network/apiPaths';
import {PagedList} from '@/domain/lists/PagedList';
import {Reported, type PageProps} from '../Specimen';
import {usePacks} from '../usePacks';
import {useSignIn} from '../useSignIn';

const NAMES = [
  'Aisyah',
  'budi',
  '陈伟',
  'Dewi',
  'สมชาย ใจดี',
  'Nguyễn',
  '李娜',
  'Siti',
  '88 club',
  'Zul',
  'Farah',
  'Hui Min',
];

const people = (count: number) =>
  Array.from({length: count}, (_, Id) => ({Id, Name: `${NAMES[Id % NAMES.length]} ${Id}`}));

/** Buttons that work the page itself. */
function Controls({actions}: {actions: Record<string, () => void>}) {
  return (
    <View style={styles.controls}>
      {Object.entries(actions).map(([title, action]) => (
        <Touchable key={title} style={styles.control} onPress={action}>
          <Text>{title}</Text>
        </Touchable>
      ))}
    </View>
  );
}

export function ContactsPage({theme}: PageProps) {
  usePacks('avatar');
  const list = useRef<IndexedListHandle>(null);
  const [friends, setFriends] = useState(() => people(60));
  const [openRow, setOpenRow] = useState('');
  const [scrollEnabled, setScrollEnabled] = useState(true);
  const [reported, report] = useState<string>();
  const sections = useMemo(
    () => ChatSections.getSortData(friends, 'Name').filter(({items}) => items.length),
    [friends],
  );
  return (
    <>
      <Controls
        actions={{
          None: () => setFriends([]),
          '5,000': () => setFriends(people(5000)),
          'End refresh': () => list.current?.endRefresh(),
        }}
      />
      <Reported value={reported} />
      <IndexedList
        ref={list}
        theme={theme}
        data={sections}
        letterArr={sections.map(({header}) => header)}
        scrollEnabled={scrollEnabled}
        onRefresh={() => report('refresh')}
        renderHeader={
          <View style={ContactListStyles.ct_search_bar}>
            <SearchBar theme={theme} canSearch={false} />
          </View>
        }
        renderItem={(friend, _index, _section, sectionId, rowId, rowCount) => (
          <ContactCell
            theme={theme}
            title={friend.Name}
            alias={friend.Id % 3 ? '' : 'Selamat pagi'}
            icon={friend.Id % 5 ? undefined : IMAGES.vq_mark_gold}
            avatarId={friend.Id % 42}
            hasLine={rowId < rowCount - 1}
            reConfirm
            sectionId={sectionId}
            rowId={rowId}
            isClose={openRow !== `${sectionId}-${rowId}`}
            openCallback={(section, row) => setOpenRow(`${section}-${row}`)}
            scrollCallback={setScrollEnabled}
            tapCallback={() => report(`tap ${friend.Name}`)}
            onTransfer={() => report(`transfer ${friend.Name}`)}
            deleteCallback={() => {
              report(`delete ${friend.Name}`);
              setFriends(friends.filter((other) => other !== friend));
            }}
          />
        )}
      />
    </>
  );
}

/** The first player's messages, by their dates. A test that answers in the server's place gives its rows titles. */
export function PagedListPage({theme}: PageProps) {
  const [Currency, setCurrency] = useState('MYR');
  const isSignedIn = useSignIn();
  if (!isSignedIn) return null;
  return (
    <>
      <Controls actions={{MYR: () => setCurrency('MYR'), THB: () => setCurrency('THB')}} />
      <PagedList<{Id: number; Title?: string; MessageDate: string}>
        id="gallery"
        api={API_PATHS.API_SYSTEM_INFO}
        query={{Currency}}
        PageSize={20}
        autoLoad
        renderItem={({item}) => (
          <InfoCell
            theme={theme}
            title={item.Title ?? DateUtil.dateFormat(item.MessageDate, 'yyyy/MM/dd hh:mm')}
            detail={Currency}
          />
        )}
      />
    </>
  );
}

export function LongListPage({theme}: PageProps) {
  const [rows] = useState(() => people(5000));
  const [numColumns, setColumns] = useState(1);
  return (
    <>
      <Controls actions={{'One column': () => setColumns(1), 'Three columns': () => setColumns(3)}} />
      <GroupedListView
        data={rows}
        numColumns={numColumns}
        keyExtractor={({Id}) => String(Id)}
        renderItem={({item}) => <InfoCell theme={theme} title={item.Name} detail="1.00" />}
      />
    </>
  );
}

const styles = StyleSheet.create({
  controls: {flexDirection: 'row'},
  control: {padding: 10},
});
