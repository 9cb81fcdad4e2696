/** The address that a new app offers first: a setting of the build. */
export const defaultServerUrl = import.meta.env.VITE_DEFAULT_SERVER_URL;
