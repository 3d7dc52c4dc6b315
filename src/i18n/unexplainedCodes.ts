/**
 * Result codes that the server sends without our knowing what they mean. They all get one neutral sentence, since on a
 * money screen a wrong reason is worse than none. To give one a text, move it to the `http` table of every language.
 */
// prettier-ignore
export const UNEXPLAINED_CODES = [
  'E101', 'E102', 'E108', 'E109', 'E110', 'E111', 'E112', 'E116', 'E117', 'E118', 'E125', 'E127',
  'E128', 'E129', 'E140', 'E141', 'E146', 'E149', 'E150', 'E151', 'E152', 'E153', 'E154', 'E155',
  'E156', 'E157', 'E158', 'E160', 'E161', 'E162', 'E163', 'E164', 'E165', 'E166', 'E173', 'E176',
  'E179', 'E180', 'E181', 'E182', 'E187', 'E189', 'E191', 'E193', 'E196', 'E198', 'E201', 'E203',
  'E206', 'E207', 'E209', 'E210', 'E211', 'E212', 'E218', 'E220', 'E222', 'E223', 'E225', 'E226',
  'E227', 'E229', 'E303', 'E240', 'E250', 'E253', 'E260', 'E287', 'E288', 'E289', 'H404', 'H500',
  'C100', 'F0004', 'F0006', 'F0007', 'F0008', 'BG2821', 'J001', 'K001', 'N001', 'JQKF0006', 'JQKF0007',
] as const;
