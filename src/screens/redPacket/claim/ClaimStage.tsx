import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {AngPaoOpenType} from '@/components/codes/angPaoStatus';
import {hasLocalisedCover} from '@/components/redPacket/angPaoInfo';
import {OpenedSkin} from '@/components/redPacket/OpenedSkin';
import {SKIN_RATE} from '@/components/redPacket/skinStyles';
import {ICONS} from '@/core/look/icons';
import type {ThemeKey} from '@/core/look/palettes';
import {t} from '@/i18n';
import {IS_SHORT_PHONE, SkinStage} from '../skin/PacketPage';
import {RoundButton} from '../skin/skinParts';
import type {Claim, ClaimView} from './Claim';
import {reasonOf} from './claimRules';
import {CodeEntry} from './CodeEntry';
import {COVERS} from './covers';

type ClaimProps = {theme: ThemeKey; claim: Claim; view: ClaimView};

/** A claim in whichever state it is. `children` stand under the packet. */
export function ClaimStage({children, ...props}: ClaimProps & {children?: ReactNode}) {
  const {claim, view} = props;
  return (
    <SkinStage style={styles.stage}>
      <View style={!IS_SHORT_PHONE && styles.room}>
        <ClaimSkin {...props} />
      </View>
      <View style={!IS_SHORT_PHONE && styles.foot}>
        {view.type === AngPaoOpenType.NotOpened ? (
          <RoundButton icon={ICONS.vq_nav_scan} title={t('page.AngPao_Receive_Scan')} onPress={claim.scan} />
        ) : (
          children
        )}
      </View>
    </SkinStage>
  );
}

function ClaimSkin({theme, claim, view: {type, angPaoInfo, wrongCodes, isClaimed}}: ClaimProps) {
  const {Closed, Failed} = hasLocalisedCover(angPaoInfo) ? COVERS.localised : COVERS.plain;
  switch (type) {
    case AngPaoOpenType.NotOpened:
      return <CodeEntry key={wrongCodes} claim={claim} isClaimed={isClaimed} />;
    case AngPaoOpenType.Opened:
      return <OpenedSkin theme={theme} angPaoInfo={angPaoInfo} style={styles.opened} />;
    case AngPaoOpenType.Open_Fail:
      return <Failed packet={angPaoInfo} reason={t(reasonOf(angPaoInfo, claim.cameWithScreen))} />;
    default:
      return <Closed packet={angPaoInfo} isOpening={type === AngPaoOpenType.Open_Progress} onOpen={claim.open} />;
  }
}

const styles = StyleSheet.create({
  stage: {justifyContent: 'center', gap: IS_SHORT_PHONE ? 2 : 0, paddingBottom: IS_SHORT_PHONE ? 0 : 40},
  // As high as the open skin, which so grows upwards from where the closed one stood.
  room: {height: 510 * SKIN_RATE, justifyContent: 'flex-end'},
  opened: {marginTop: 0},
  foot: {height: 90, justifyContent: 'flex-end'},
});
