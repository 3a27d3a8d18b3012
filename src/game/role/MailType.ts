export enum MailType {
  Invalid = 0,
  Usual = 1,
  /** Mail of an activity. */
  Act = 2,
}

/** What a mail request asks for. */
export enum MailSeqType {
  Default = 0,
  DeleteMail = 1,
  GetMailBrief = 2,
  GetMailDetail = 3,
  FetchMailAttachment = 4,
  OneKeyCleanMail = 5,
  OneKeyFetchMail = 6,
  /** The attachment of a new role's letter. */
  FetchRoleMail = 7,
}
