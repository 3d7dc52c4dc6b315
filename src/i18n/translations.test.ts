test('loads a pack only when a text of it is needed', () => {
  jest.isolateModules(() => {
    const loadThai = jest.fn(() => ({Login: 'เข้า'}));
    jest.doMock('./packs/th/page.json', loadThai);
    const fresh = jest.requireActual<typeof import('.')>('.');
    fresh.t('page.Login');
    expect(loadThai).not.toHaveBeenCalled();
    fresh.Translator.locale = 'th';
    expect(fresh.t('page.Login')).toBe('เข้า');
  });
  jest.dontMock('./packs/th/page.json');
});
