import { CalendarConnectionList } from "../../contracts/ai/calendar";
import { AuthorizationUrl, type CloudProvider } from "../../contracts/ai/connectors";
import { get, post, send, url } from "../request";

export const getAiCalendarConnections = () => get(CalendarConnectionList, "/api/v1/ai/calendar/connections");

/** Answers with the address of the provider's consent page. */
export const authorizeAiCalendar = async (provider: CloudProvider, accessMode: "read" | "write" = "read") =>
  (await post(AuthorizationUrl, url`/api/v1/ai/calendar/${provider}/authorize`, { accessMode }))
    .authorizationUrl;

export const deleteAiCalendarConnection = (provider: CloudProvider) =>
  send("DELETE", url`/api/v1/ai/calendar/${provider}`);
