import type {QuickActions} from '../quickActions.types';

export const quickActions: QuickActions = {setItems: jest.fn(), onChosen: jest.fn(() => () => {})};
