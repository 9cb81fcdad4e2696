/** Links stay as written, with the names of their hosts. */
export default {};
