type Bank = {Id: number; BankCode: string; BankName: string};

/** The platform's account with a bank, as an order carries it. */
export const receivingAccount = ({Id, BankCode, BankName}: Bank) => ({
  BankCode,
  BankName,
  BankCard: String(800_123_450_000 + Id),
  BankAccountName: 'Lindrel Trading',
});
