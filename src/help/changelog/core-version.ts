/** The day and the id of the newest change behind this client; `npm run changelog` writes it. */
export const coreVersion = "2027.01.01+bc33562";
