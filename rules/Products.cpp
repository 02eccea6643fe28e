/*
 * Finds a product by table name and key. `productKey` maps one shared key to a row number for each
 * store, and `getProduct` follows that number into the table of the chosen store.
 */
#include "rules/Products.h"

#include <map>

namespace rules {

namespace {

constexpr const char* productModule = "Configure/config_gp/iapBase";
const Table<Product> stores[] = {{productModule, "productGooglePlay"},
                                 {productModule, "productGooglePlayDe"},
                                 {productModule, "productAppStore"},
                                 {productModule, "productCnAppStore"},
                                 {productModule, "productCnAndroidQuorVane"}};

struct ProductKey {
    std::map<std::string, int> rows;  // keyed by table name
    void read(Row& row) {
        // Every store gets an entry in `rows`, under the same name that `getProducts` compares.
        for (const auto& store : stores) row.link(store.tableName(), rows[store.tableName()], store);
    }
};
const Table<ProductKey> productKey{productModule, "productKey"};

}  // namespace

const Table<Product>* getProducts(const std::string& table) {
    for (const auto& store : stores)
        if (table == store.tableName()) return &store;
    return nullptr;
}

const Product* getProduct(const std::string& table, int key) {
    const auto* store = getProducts(table);
    const auto* row = productKey.find(key);
    // A table name found in `stores` also exists in `rows`, so `at` finds it. An unknown table or
    // key gives nullptr.
    return store && row ? store->find(row->rows.at(table)) : nullptr;
}

}  // namespace rules
