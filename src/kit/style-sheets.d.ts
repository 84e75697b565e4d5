/** A second instance of a style sheet, with class names of its own, for another build of the kit. */
declare module '*.module.css?second' {
  const classes: Readonly<Record<string, string>>;
  export default classes;
}
