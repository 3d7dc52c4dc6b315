import type {Page} from 'playwright-core';
import {text, type Scope} from './find';

export const specimen = (page: Page, name: string) => page.getByRole('group', {name, exact: true});

const reportLine = (scope: Scope) => scope.getByRole('status', {name: 'Reported'});

/** What a widget has reported last, as JSON; the empty text before its first report. */
export const reported = (scope: Scope) => reportLine(scope).textContent();

export const hasReported = (scope: Scope, value: unknown) => text(reportLine(scope), JSON.stringify(value)).waitFor();
