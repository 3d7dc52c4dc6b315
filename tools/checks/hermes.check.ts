// The phone's engine refuses things that Node accepts, dates such as "2024/05/06 07:08:09" among them. So the tests of
// the pure date, number and text helpers, the cipher and the chat's frame reader run on it too.
import assert from 'node:assert/strict';
import {execFileSync} from 'node:child_process';
import {mkdirSync, writeFileSync} from 'node:fs';
import path from 'node:path';
import {test} from 'node:test';
import {transformSync} from '@babel/core';
import {build, type Plugin} from 'esbuild';
import {readBuildSettings} from '../buildSettings';

const TEST_FILES = [
  'src/core/basics/dateUtil.test.ts',
  'src/core/network/addresses.test.ts',
  'src/core/basics/dataCipher.test.ts',
  'src/screens/home/connection/readFrame.test.ts',
  'src/core/chat/chatMessageHelper.test.ts',
  'src/i18n/lookup.test.ts',
  'src/components/form/inputFilter.test.ts',
  'src/components/money/numberUtil.test.ts',
  'src/components/money/moneyFormat.test.ts',
  'src/components/money/moneyFilter.test.ts',
  'src/screens/wallet/currencies/exchangeAmounts.test.ts',
  'src/components/validation/validator.test.ts',
  'src/components/validation/stringUtil.test.ts',
  'src/components/codes/codeRules.test.ts',
  'src/components/transactions/timeStamp.test.ts',
];

const PROGRAMS: Record<string, string> = {linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin'};
const hermes = path.resolve('node_modules/hermes-engine-cli', PROGRAMS[process.platform] ?? '', 'hermes');

const withoutDevice: Plugin = {
  name: 'without a device',
  setup(bundler) {
    const {appRecord, settings} = readBuildSettings({API_HOST: 'https://config.test'});
    bundler.onLoad({filter: /platform.appRecord\.ts$/}, () => ({
      contents: JSON.stringify({appRecord, settings}),
      loader: 'json',
    }));
    bundler.onLoad({filter: /platform.device.decimalComma\.ts$/}, () => ({
      contents: 'export const hasDecimalComma = () => false',
    }));
  },
};

async function compile(file: string) {
  const {outputFiles} = await build({
    entryPoints: [file],
    inject: ['tools/checks/phoneGlobals.js', 'tools/checks/miniJest.js'],
    plugins: [withoutDevice],
    bundle: true,
    write: false,
    target: 'es2016',
    define: {'process.env.NODE_ENV': '"production"'},
  });
  // This Hermes knows neither classes nor block scopes, which esbuild cannot write away.
  const plugins = ['@babel/plugin-transform-classes', '@babel/plugin-transform-block-scoping'];
  return transformSync(outputFiles[0]?.text ?? '', {plugins, configFile: false, compact: false})?.code ?? '';
}

for (const file of TEST_FILES) {
  test(`${file} passes on Hermes`, async () => {
    const script = `dist/hermes/${path.basename(file, '.ts')}.js`;
    mkdirSync(path.dirname(script), {recursive: true});
    writeFileSync(script, await compile(file));

    const printed = execFileSync(hermes, ['-w', script], {
      env: {...process.env, TZ: 'Asia/Kuala_Lumpur'},
      encoding: 'utf8',
    });
    const {count, failures} = JSON.parse(printed) as {count: number; failures: string[]};

    assert.deepEqual(failures, []);
    assert.ok(count > 0);
  });
}
