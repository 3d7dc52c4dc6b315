// "_MYR" and "_THB" end the codes of a country's banks; "EZ_", "NEZ_" and "QR" begin those of the payment channels.
const CODES_BY_ICON = {
  RHB: ['RHB_MYR', 'RHBTHB', 'QRRHBTHB', 'EZ_RHB', 'NEZ_RHB'],
  HL: ['HLE_MYR', 'EZ_HLB', 'NEZ_HLB'],
  PBE: ['PBE_MYR', 'EZ_PBB', 'NEZ_PBB'],
  MAYBANK: ['MAY_MYR', 'EZ_MBB', 'NEZ_MBB'],
  AFFIN: ['ABB_MYR', 'EZ_AFB', 'NEZ_AFB'],
  AM: ['AMF_MYR', 'EZ_AMB', 'NEZ_AMB'],
  SCB: ['SCB_THB', 'QRSCB'],
  KTB: ['KTB_THB', 'QRKTB'],
  UOB: ['UOB_THB', 'UOB_MYR'],
  KBANK: ['KKB_THB', 'QRKBANK'],
  BKOK: ['BBL_THB', 'QRBKOK'],
  AYUDHYA: ['BAY_THB', 'QRAYUDHYA'],
  CIMB: ['CIMB_THB', 'CIMBTHB', 'QRCIMBTHB', 'CIMB_MYR', 'EZ_CIMB', 'NEZ_CIMB'],
  GSB: ['GSB_THB', 'QRGSB'],
  TMB: ['TMB_THB'],
  TTB: ['TTB_THB', 'QRTTB'],
  ALLIANCE: ['ALL_MYR'],
  HSBC: ['HSBC_MYR'],
  ISLAM: ['ISL_MYR'],
  OCBC: ['OCBC_MYR'],
  SC: ['SC_MYR'],
  AGRO: ['AGB_MYR'],
  BSN: ['BSN_MYR'],
  BPR: ['BKT_MYR'],
  KPB: ['QRKPB'],
  TISCO: ['QRTISCO'],
  ANZ: ['QRANZ'],
  IBT: ['QRIBT'],
  IOB: ['QRIOB'],
  TNG: ['TNGMYR'],
};

/** The name of a bank's logo in the bank pack, by its code. A code that is not here is its own logo's name. */
export const BANK_ICON_NAMES: ReadonlyMap<string, string> = new Map(
  Object.entries(CODES_BY_ICON).flatMap(([icon, codes]) => codes.map((code) => [code, icon] as const)),
);
