-- Lies in its archive enciphered, under a key that only the tests use.
cast ""
function scenario()
    place "library"
    tell "暗号は、とけた。"
end
