import {orderTokenArea} from './api/orderToken';
import type {Area} from './area';
import {packsArea} from './packs';

export const AREAS: Area[] = [
  // One line for each area.
  orderTokenArea,
  packsArea,
];
