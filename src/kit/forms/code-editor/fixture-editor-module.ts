import ace from 'ace-builds';
import address from 'ace-builds/src-noconflict/ace.js?url';

// Languages, themes and workers are fetched from beside it when they are needed.
ace.config.set('basePath', address.replace(/\/ace\.js.*/, ''));

/** A real editor for the gallery and the tests. The program has none. */
export const editorModule = ace;
