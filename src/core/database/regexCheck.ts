const PATTERNS = new Map([['capital', /^[A-Z]/]]);

export const RegexCheck = {
  check(name: string, value: string) {
    const pattern = PATTERNS.get(name);
    if (!pattern) throw new Error('请先设置对应正则表达式');
    return pattern.test(value);
  },
};
