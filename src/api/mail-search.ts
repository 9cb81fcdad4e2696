import { MailSearchPage, type MailSearchRequest } from "../contracts/mail-search";
import { post } from "./request";

/** Searches the person's own mails of the last year, the latest first. */
export const searchMail = (request: MailSearchRequest, signal?: AbortSignal) =>
  post(MailSearchPage, "/api/v1/search/mail", request, { signal });
