/*
 * Lists sample red packets and opens the chosen one in the modal for an opened packet. The chosen
 * packet is itself the state: setting it mounts the modal, and the modal's callback clears it
 * again. Nothing is drawn until the picture packs are ready.
 */
import {useState} from 'react';
import type {AngPaoInfo} from '@/components/redPacket/angPaoInfo';
import {AngPaoOpenedModal} from '@/components/redPacket/AngPaoOpenedModal';
import {SettingRow} from '@/components/rows/SettingRow';
import {Sheet, Specimen, type PageProps} from '../Specimen';
import {usePacks} from '../usePacks';

const WISH = 'May the new year bring you health and good fortune. ';
/**
 * The base for the other packets, which spread it first and then override what they vary.
 */
const PLAIN = {
  NickName: 'Ann',
  AvatarId: 7,
  Currency: 'MYR',
  ReceiveAmount: 1.5,
  BlessingWords: 'Good luck',
  Status: 1,
};

/**
 * The trailing space in `WISH` keeps the repeats apart. At 52 characters a copy, the endless
 * greeting is 1,560 characters long.
 */
const PACKETS: Record<string, AngPaoInfo> = {
  Plain: PLAIN,
  'Long greeting': {
    ...PLAIN,
    NickName: 'สมชาย ใจดีมากที่สุดในโลก 一个很长的名字',
    Currency: 'VND',
    ReceiveAmount: 123456789012,
    BlessingWords: `${WISH.repeat(3)}恭喜发财 ขอให้ร่ำรวย`,
  },
  'Endless greeting': {...PLAIN, BlessingWords: WISH.repeat(30)},
  'From the platform, expired': {...PLAIN, SendUserType: 1, IsExpire: true},
  'Localised cover': {...PLAIN, Cover: 2, ReceiveAmount: 12888.8, BlessingWords: WISH},
};

export function RedPacketPage({theme}: PageProps) {
  const hasPictures = usePacks('redpacket', 'avatar');
  const [opened, open] = useState<AngPaoInfo>();
  // Has to stay below the hooks, because React needs them to run in the same order on every
  // render.
  if (!hasPictures) return null;
  return (
    <Sheet>
      <Specimen title="Opened packets">
        {Object.entries(PACKETS).map(([title, packet]) => (
          <SettingRow key={title} theme={theme} title={title} callback={() => open(packet)} />
        ))}
      </Specimen>
      {opened && <AngPaoOpenedModal angPaoInfo={opened} currentTheme={theme} callback={() => open(undefined)} />}
    </Sheet>
  );
}
