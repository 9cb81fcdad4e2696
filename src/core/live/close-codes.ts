/** With this code the server closes a connection that it has no room for. */
export const refusedForCapacity = 4429;
