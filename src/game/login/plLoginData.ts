/** What the client itself knows of the account: typed in, or given by the host's login. */
export class plLoginData {
  static readonly defAID = 'clientName';
  accountId = plLoginData.defAID;
  uid = '';
  token?: string;
}
