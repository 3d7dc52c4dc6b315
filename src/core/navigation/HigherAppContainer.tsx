import {memo} from 'react';
import {useAppSelector} from '@/core/store/hooks';
import {Card, CardStack} from '@/platform/views/CardStack';
import {drawRoute} from './drawRoute';
import {EndRoomContext} from './EndRoomContext';
import {needsEndRoom} from './homeButtonRules';
import type {NavRoute} from './navState';
import {mainStack, openModals} from './navUtil';
import {isModal, isScreen} from './routeKinds';
import type {RouteTable} from './routeTable';
import {TabSet} from './TabSet';

/** A tab set follows its own tabs, so that a switch between them leaves the stack alone. */
const areSameCards = (before: NavRoute[], after: NavRoute[]) =>
  before.length === after.length &&
  before.every((card, index) => (card.routes ? card.key === after[index]?.key : card === after[index]));

/** Draws the `nav` slice as one stack: the main routes, then the open modals. */
export function HigherAppContainer({routes}: {routes: RouteTable}) {
  const cards = useAppSelector(({nav}) => [...mainStack(nav), ...openModals(nav)], areSameCards);
  return (
    <CardStack>
      {cards.map((route) => (
        <RouteCard
          key={route.key}
          routes={routes}
          route={route}
          needsEndRoom={needsEndRoom(route, cards[0])}
          isTop={route === cards.at(-1)}
        />
      ))}
    </CardStack>
  );
}

type RouteCardProps = {routes: RouteTable; route: NavRoute; needsEndRoom: boolean; isTop: boolean};

const RouteCard = memo(function RouteCard({routes, route, isTop, ...props}: RouteCardProps) {
  const entry = isScreen(route.routeName) && routes.screens[route.routeName];
  return (
    <Card id={route.key} isTop={isTop} slidesUp={isModal(route.routeName)}>
      <EndRoomContext value={props.needsEndRoom}>
        {route.routes ? <TabSet routes={routes} routeKey={route.key} /> : entry && drawRoute(entry, route)}
      </EndRoomContext>
    </Card>
  );
});
