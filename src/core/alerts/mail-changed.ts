/** Tells that mails have come or have been read. */
export const mailChangedEvent = "ondrel:mail-changed";
