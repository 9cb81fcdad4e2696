/*
 * Loads the overview of the admin console in a single request.
 */
import { AdminConsoleOverview } from "../../contracts/console/overview";
import { get } from "../request";

export const getAdminConsoleOverview = () => get(AdminConsoleOverview, "/api/v1/admin/console");
